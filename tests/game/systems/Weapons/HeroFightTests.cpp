// The hero with the game's own data.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/Filter.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "tests/game/systems/FieldTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

class HeroFightTest : public FieldTest {
protected:
    // The tower is loaded first, and the frames let the hero and its weapon come into being before
    // they are looked up. The battle state is then set directly, without a transition. The
    // listener tag lets the weapon follow touches.
    HeroFightTest() {
        Enter(Identifiers::LoadTowerState);
        engine.RunFrames(5);
        Single<GameStateComponent>().SetState(Identifiers::BattleState);
        hero = World().GetEntityBySingleComponent<HeroTagComponent>();
        weapon = hero->GetComponent<CurrentWeaponComponent>()->Weapon.Get();
        weapon->AddComponent<InputListenerTagComponent>();
    }

    static bool IsDead(const Entity& enemy) { return enemy.ContainsMask<IsDeadTagComponent>(); }
    // Shots are recognised by their removal delay, so this counts the ones still in the world and
    // not all that were ever fired.
    std::size_t Shots() {
        auto& shots = World().GetFilter<RemoveDelayComponent>();
        shots.ForceUpdateFilter();
        return shots.ToArray().size();
    }
    bool IsAimed() { return weapon->ContainsMask<ManualAimingTagComponent>(); }
    bool IsAimShown() { return AsActor(*weapon)->TryGetComponent<ManualAimMonoComponent>(true)->Object().IsActive(); }
    // Touches are given in screen points, while the tests think in points of the field.
    glm::vec2 OnScreen(glm::vec2 point) { return Single<MainCameraComponent>().Camera->WorldToScreen({point, 0}); }

    Entity *hero = nullptr, *weapon = nullptr;
};

TEST_F(HeroFightTest, ShootsAtEnemiesInRange) {
    Entity &near = Enemy({5, 0.5f}), &far = Enemy({20, 0.5f});
    engine.RunFrames(60);
    EXPECT_EQ(Shots(), 0U) << "the battle has not begun";
    // The state alone does not make the weapon shoot; its strategy has to be started by this
    // command.
    weapon->Command(ForceStartAICommand{});
    engine.RunFrames(300);
    EXPECT_TRUE(IsDead(near));
    EXPECT_FALSE(IsDead(far));
    engine.RunFrames(100);
    // Once the near enemy is dead, the far one at 20 is out of range, so the weapon rests and the
    // old shots have been removed.
    EXPECT_EQ(Shots(), 0U);
}

TEST_F(HeroFightTest, TheGrenadeHurtsAllWhereItLands) {
    Single<PlayerEnergyComponent>().SetValue(7);
    Entity &near = Enemy({3.5f, 0.5f}), &far = Enemy({9, 0.5f});
    const ExecuteAbilityByIDCommand press{.AbilityIndex = Identifiers::GrenadeAbility, .Enable = true};
    hero->Command(press);
    const int left = Single<PlayerEnergyComponent>().Value();
    // The throw costs 4 of the 7, and the 3 left are too few for another.
    EXPECT_EQ(left, 3);
    hero->Command(press);
    EXPECT_EQ(Single<PlayerEnergyComponent>().Value(), left) << "not enough energy";
    engine.RunFrames(60);
    EXPECT_FALSE(IsDead(near)) << "it lies on the ground";
    // The blast comes in these 60 frames. It reaches the enemy at 3.5 but not the one at 9, and
    // nothing with a blast radius may remain afterwards.
    engine.RunFrames(60);
    EXPECT_TRUE(IsDead(near));
    EXPECT_FALSE(IsDead(far));
    EXPECT_EQ(World().GetFilter<AOERadiusComponent>().Count(), 0);
}

TEST_F(HeroFightTest, AFingerOnTheFieldAimsTheWeapon) {
    auto& input = engine::Input::Current();
    // The finger stays down after this, so a test can move it on before it calls letGo.
    const auto press = [&](glm::vec2 point, int frames) {
        input.Down(1, OnScreen(point));
        engine.RunFrames(frames);
    };
    const auto letGo = [&] {
        input.Up(1, {});
        engine.RunFrames(1);
    };
    weapon->Command(ForceStartAICommand{});
    press({3, 0}, 20);
    EXPECT_FALSE(IsAimed()) << "there are no touch bounds yet";
    letGo();

    hero->AddComponent<TouchBoundsComponent>().TouchBounds = {{-5, -2}, {5, 5}};
    // The point lies above the upper bound of 5. Moving inside later does not help, because the
    // place where the touch began decides.
    press({3, 6}, 20);
    input.Move(1, OnScreen({3, 0}));
    engine.RunFrames(20);
    EXPECT_FALSE(IsAimed()) << "it began outside";
    letGo();
    press({3, 0}, 5);
    EXPECT_FALSE(IsAimed()) << "only a tap";
    letGo();

    // Ten frames are a hold, while the five above were still a tap.
    press({3, 0}, 10);
    EXPECT_TRUE(IsAimed());
    // A finger that began inside may leave the bounds, here up to 7, and goes on aiming.
    input.Move(1, OnScreen({2, 7}));
    engine.RunFrames(2);
    EXPECT_NEAR(Single<PlayerTouchPositionComponent>().TouchPosition.y, 7, 0.01f);
    EXPECT_TRUE(IsAimShown());
    // The weapon must point from its own position to the finger, so the expected angle is worked
    // out from the difference of the two.
    const glm::vec2 way = glm::vec2(2, 7) - glm::vec2(GetPosition(*weapon));
    EXPECT_NEAR(GetTransform(*weapon).EulerAngles().z, glm::degrees(std::atan2(way.y, way.x)), 0.5f);
    EXPECT_GT(Shots(), 0U);
    letGo();
    engine.RunFrames(1);
    EXPECT_FALSE(IsAimed());
    EXPECT_FALSE(IsAimShown());
}

TEST_F(HeroFightTest, TheWeaponIsStoppedWithAllOtherWeapons) {
    Enemy({5, 0.5f}, 1000);
    weapon->Command(ForceStartAICommand{});
    engine.RunFrames(30);
    // The command goes to whatever carries the weapon tag, so this holds only if the hero's weapon
    // has that tag too.
    for (Entity& tagged : World().GetFilter<WeaponTagComponent>()) tagged.Command(ForceStopAICommand{});
    // Shots already in flight get time to disappear, so that what is counted below would be new.
    engine.RunFrames(200);
    for (int frame = 0; frame < 200; ++frame) {   // one frame alone could lie between two volleys
        engine.RunFrames(1);
        ASSERT_EQ(Shots(), 0U) << "frame " << frame;
    }
}

// A fixture without the hero's setup, because HeroFightTest loads the tower in its constructor and
// the first frames of the view would be missed.
class HeroViewTest : public FieldTest {};

TEST_F(HeroViewTest, TheAimLineIsHiddenOnNewAndReusedViews) {
    const auto expectHiddenForSomeFrames = [&] {
        // The check comes before the frame is run, so the moment right after the command is
        // covered too, when a line could flash up.
        for (int frame = 0; frame < 5; ++frame) {
            for (const auto& object : engine::Scene::Current().Objects())
                for (const auto* const line : object->GetAllBelow<ManualAimMonoComponent>())
                    EXPECT_FALSE(line->IsActive()) << "frame " << frame;
            engine.RunFrames(1);
        }
    };
    World().Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoadTowerState});
    expectHiddenForSomeFrames();

    // The line is switched on first, so that the view is given back while showing it and would
    // bring it along when it is used again.
    World().Command(SetManualAimVisualCommand{true});
    const Entity& hero = *World().GetEntityBySingleComponent<HeroTagComponent>();
    hero.GetComponent<CurrentWeaponComponent>()->Weapon.Get()->Command(RespawnViewCommand{});
    expectHiddenForSomeFrames();
}

}   // namespace
