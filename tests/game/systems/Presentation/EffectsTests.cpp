/*
 * Checks that a command for an effect brings up a pooled object at the right place, plays the
 * right parts of it and takes it away again. Begin writes an effect with a burst of particles and
 * a skeleton clip, then spawns the entity whose system answers the commands. Show sends such a
 * command to the world and Shown collects the effects now visible. The last test goes the longer
 * way, from an action on a unit to the point on its view.
 */
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Effects/FXComponents.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/ParticleRenderer.h"
#include "foundation/TypeHash.h"
#include "framework/engine-binding/pooling/PoolableViews.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using foundation::HashOfName;
using testing::Contains;
using testing::Field;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class EffectsTest : public GameTest {
protected:
    // Hides the Begin of GameTest and calls it once the files are written. The argument is spliced
    // into the prefab, as it decides whether particles, clip or both are played.
    void Begin(const std::string& objectsToEnable = "ParticlesAndAnimationClip") {
        Write("identifiers", R"({"FXIdentifier": ["Bang", "Other"], "ActionIdentifier": ["Appearance"]})");
        // The clip puts the bone at x = 9 from time 0 on, so even a frame without length shows
        // whether it is playing.
        Write(
            "skeletons/bang",
            R"({"bones": {"puff": {}}, "animations": {"Burst": {"length": 0.5, "bones": {"puff": {"at": [[0, [9, 0]]]}}}}})");
        // The particles live for 9 seconds but the object returns after 1, so it goes back to the
        // pool with its particles still alive.
        Write(
            "prefabs/Bang",
            R"({"behaviours": [{"type": "PoolableMonoComponent"}, {"type": "RemoveToPoolAfterDelay", "values": {"delay": 1}},
            {"type": "SkeletonAnimation", "values": {"skeleton": "bang"}}, {"type": "ClipPlayer", "values": {"clip": "bang/Burst"}},
            {"type": "EnableFxOnPoolingComponent", "values": {"objectsToEnable": ")" +
                objectsToEnable + R"("}}],
            "children": [{"name": "Smoke", "behaviours": [{"type": "ParticleRenderer", "values": {"burst": 3, "life": [9, 9]}}]}]})");
        Write("prefabs/Never", R"({"behaviours": [{"type": "PoolableMonoComponent"}]})");
        // Two links share the identifier Bang. The first one counts: the name of the shown object
        // must be Bang, not Never.
        Write("containers/Effects", R"({"components": [{"type": "VisualFXHolderComponent", "values": {"fXLinks": [
            {"fXIdentifier": "Bang", "AssetReference": "Bang"}, {"fXIdentifier": "Bang", "AssetReference": "Never"}]}}],
            "systems": ["PoolFxGlobalSystem"]})");
        GameTest::Begin();
        Spawn("Effects");
    }
    void Show(glm::vec3 place, std::string_view effect = "Bang") {
        World().Command(SpawnFXToCoordCommand{HashOfName(effect), place});
    }
    // Objects waiting in the pool are inactive and are left out, so an empty result means that all
    // effects have been returned.
    std::vector<engine::SceneObject*> Shown() {
        std::vector<engine::SceneObject*> shown;
        for (const auto& object : scene->Objects())
            if (object->IsActive() && object->Get<PoolableMonoComponent>()) shown.push_back(object.get());
        return shown;
    }
};

TEST_F(EffectsTest, PlayAtTheRequestedPositionAndReturnToThePool) {
    Begin();
    EXPECT_THAT(Shown(), IsEmpty());
    for (int time = 0; time < 2; ++time) {   // the second time it may be a used one
        for (int i = 0; i < 11; ++i) Show({3, 2, 0});
        ASSERT_EQ(Shown().size(), 11U);
        for (const auto* const effect : Shown()) {
            EXPECT_EQ(effect->Name(), "Bang");
            EXPECT_EQ(effect->GetTransform().Position(), glm::vec3(3, 2, 0));
            // Exactly 3 in the second round as well. Particles left over from an earlier use would
            // make it 6.
            EXPECT_EQ(effect->GetBelow<engine::ParticleRenderer>()->Count(), 3U);
        }
        // Nine frames of 0.125 seconds make 1.125, just past the delay of 1.
        RunFrames(9);
        EXPECT_THAT(Shown(), IsEmpty());
    }
}

TEST_F(EffectsTest, AnUnknownEffectIsReported) {
    Begin();
    // Other is a known identifier without a link to a prefab, so the command is reported in the
    // log and shows nothing.
    Show({}, "Other");
    EXPECT_THAT(log.entries,
                Contains(Field(&foundation::Log::Entry::text,
                               HasSubstr("dont have fx poolable for id " + std::to_string(HashOfName("Other"))))));
    EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(EffectsTest, ObjectsToEnableSelectsParticlesOrClip) {
    // Begins a new game for each setting, so no effect of the previous one can be at index 0.
    const auto played = [&](const char* objectsToEnable) {
        Begin(objectsToEnable);
        Show({});
        const auto& effect = *Shown().at(0);
        const bool hasParticles = effect.GetBelow<engine::ParticleRenderer>()->Count() > 0;
        // Applies the clip to the skeleton without letting time pass. The third column of the
        // bone's matrix is its translation, so its x is above 0 only if the clip has moved the
        // bone.
        RunFrame(0);
        const bool isAnimated = (*effect.Get<engine::SkeletonAnimation>()->PlaceOf("puff"))[2].x > 0;
        return std::pair(hasParticles, isAnimated);
    };
    EXPECT_EQ(played("ParticlesOnly"), std::pair(true, false));
    EXPECT_EQ(played("ParticlesAndAnimationClip"), std::pair(true, true));
    EXPECT_EQ(played("AnimationClipOnly"), std::pair(false, true));
}

TEST_F(EffectsTest, AnActionPlaysAnEffectAtItsPointOnTheView) {
    Write("prefabs/UnitView", R"({"behaviours": [{"type": "Actor"}], "children": [{"name": "Hat", "position": [0, 2, 0],
        "behaviours": [{"type": "FxPointMonoComponent", "values": {"fxIdentifier": "Bang"}}]}]})");
    const std::string bang =
        R"({"components": [{"type": "ActionsHolderComponent", "values": {"Actions": [{"ID": "Appearance",
        "Actions": [{"type": "GlobalFXAction", "values": {"FXIdentifier": "Bang"}}]}]}},
        {"type": "ViewReferenceComponent", "values": {"ViewReference": "UnitView"}}]})";
    // The same container as Plain with the provider of effect points added, so a difference
    // between the two places comes from that component.
    Write("containers/WithPoints", R"({"components": ["FxPointsProviderComponent"]})", bang);
    Write("containers/Plain", bang);
    Begin();
    std::vector<glm::vec3> places;
    for (const char* const container : {"WithPoints", "Plain"})
        SpawnActor(container, {5, 0, 0})
            .GetComponent<ActionsHolderComponent>()
            ->ExecuteAction(HashOfName("Appearance"));
    for (const auto* const effect : Shown()) places.push_back(effect->GetTransform().Position());
    // Both units stand at (5, 0, 0). With the provider the effect appears at the hat, 2 higher;
    // without it, at the unit itself. The order of the objects in the scene does not matter.
    EXPECT_THAT(places, testing::UnorderedElementsAre(glm::vec3(5, 2, 0), glm::vec3(5, 0, 0)));
}

}   // namespace
