/*
 * Deals damage in a running game and checks the overlays that result: health bars with a fill and
 * a value, and the damage numbers. Each test causes damage or healing through Hit, lets frames
 * pass where a bar needs them, and reads the scene back through VisibleBars, FillOf and Numbers.
 * The complaints that the game collects are checked too, so an overlay that looks right but
 * reports an error still fails.
 */
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/UI/HealthBarComponents.h"
#include "Scripts/Components/UI/Views/Overlays/HealthBarPlaceMonoComponent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "tests/game/systems/QuietBattleTest.h"

using namespace Components;
using testing::UnorderedElementsAre;

namespace {

class OverlaysTest : public QuietBattleTest {
protected:
    // A bar counts as visible by the alpha of its CanvasGroup, so one that is still in the scene
    // but faded to 0 is left out.
    std::vector<SceneObject*> VisibleBars() const {
        std::vector<SceneObject*> bars;
        for (const CanvasGroup* const group : game.Find("HealthBarCanvas")->GetAllBelow<CanvasGroup>())
            if (group->alpha > 0) bars.push_back(&group->Object());
        return bars;
    }
    std::vector<std::string> Numbers() const {
        std::vector<std::string> numbers;
        for (const Text* const text : game.Find("DamageCanvas")->GetAllBelow<Text>())
            if (text->IsActive()) numbers.push_back(text->GetText());
        return numbers;
    }
    static float FillOf(SceneObject& bar) { return bar.FindChild("Fill")->Get<Image>()->fillAmount; }
    static HealthBarPlaceMonoComponent& PlaceOf(Entity& unit) {
        return *unit.GetComponent<HealthBarPlaceProviderComponent>()->Get();
    }
};

// 300 off 1500 leaves 1200, which is a fill of 0.8 and the text "1.2k". The position is checked as
// soon as the bar shows, so a bar that is placed one frame late fails.
TEST_F(OverlaysTest, ABarIsRightInItsFirstFrameAndGoesAtFullHealthOrDeath) {
    Entity& fortress = Spawn("GreeceFortress2");
    fortress.GetComponent<HealthComponent>()->SetupBaseValue(1500);
    EXPECT_TRUE(VisibleBars().empty());

    Hit(fortress, 300);
    game.RunUntil([&] { return !VisibleBars().empty(); }, 0.1f);
    SceneObject& bar = *VisibleBars().front();
    EXPECT_FLOAT_EQ(FillOf(bar), 0.8f);
    EXPECT_EQ(bar.FindChild("Value")->Get<Text>()->GetText(), "1.2k");
    EXPECT_NEAR(glm::distance(glm::vec2(bar.GetTransform().Position()),
                              game.PixelOf(PlaceOf(fortress).GetTransform().Position())),
                0, 0.5f);

    // Healed and hit within one frame.
    Hit(fortress, -300);
    Hit(fortress, 750);
    game.RunFrames(2);
    ASSERT_EQ(VisibleBars().size(), 1u);
    EXPECT_FLOAT_EQ(FillOf(*VisibleBars().front()), 0.5f);

    // The steps build on the 750 health left above: healing 750 gives full health and no bar, 1
    // damage leaves 1499 and one bar, and 1499 more kills the fortress and takes the bar away.
    for (const float damage : {-750.0f, 1.0f, 1499.0f}) {
        Hit(fortress, damage);
        game.RunFrames(2);
        EXPECT_EQ(VisibleBars().size(), damage == 1 ? 1u : 0u) << damage;
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(OverlaysTest, AUnitWithoutABarPlaceIsReportedOnceAndStopsNoOtherBar) {
    Entity& broken = game.Block(1);
    // Without its place the broken unit cannot have a bar. It is hit in both rounds, yet only one
    // line of complaint may come of it, while block 0 goes from 0.75 to 0.5 as usual.
    PlaceOf(broken).Object().DestroyAtOnce();
    game.Block(0).GetComponent<HealthBarVisualSettingsComponent>()->VerticalBar = true;
    for (const float fill : {0.75f, 0.5f}) {
        Hit(broken, 1);
        Hit(game.Block(0), 25);
        game.RunFrames(3);
        ASSERT_EQ(VisibleBars().size(), 1u);
        EXPECT_FLOAT_EQ(FillOf(*VisibleBars().front()), fill);
    }
    EXPECT_NEAR(VisibleBars().front()->GetTransform().EulerAngles().z, 90, 0.1f);
    EXPECT_THAT(game.Complaints(), testing::HasSubstr("HealthBarPlaceMonoComponent"));
    EXPECT_EQ(std::ranges::count(game.Complaints(), '\n'), 1);
}

TEST_F(OverlaysTest, ABlockThatIsFirstHitJustBeforeTheResetGetsNoBar) {
    // The reset comes 0, 1 or 2 frames after the hit, to catch a bar at different stages of its
    // making.
    for (const int framesAhead : {0, 1, 2}) {
        game.GoTo(Identifiers::LoseState);
        Hit(game.Block(0), 1);
        game.RunFrames(framesAhead);
        game.GoTo(Identifiers::WaitForStartBattleState);
        EXPECT_TRUE(VisibleBars().empty());
        EXPECT_EQ(game.Complaints(), "") << framesAhead;
    }
}

TEST_F(OverlaysTest, NumbersKeepTheCooldownOfTheirUnitAndShowTheKillingHit) {
    Entity& block = game.Block(0);
    // 12.9 is cut to "12", not rounded. The 5 falls within the cooldown of the same block and gets
    // no number, while the 7 shows because the other block has a cooldown of its own.
    Hit(block, 12.9f);
    Hit(block, 5);
    Hit(game.Block(1), 7);
    EXPECT_THAT(Numbers(), UnorderedElementsAre("12", "7"));

    game.Run(0.75f);
    EXPECT_TRUE(Numbers().empty());
    // The cooldown is over by now, and 500 is more than the block has left, so the number must
    // appear although its unit dies.
    Hit(block, 500);
    EXPECT_THAT(Numbers(), UnorderedElementsAre("500"));
}

}   // namespace
