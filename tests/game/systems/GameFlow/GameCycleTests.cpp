// The states of the real game, from the start of the program to the next location.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gtest/gtest.h>

using namespace Components;
using namespace Commands;
using Identifiers::BattleState, Identifiers::GlobalMapState, Identifiers::IntroComicsState, Identifiers::LoadLobbyState,
    Identifiers::LoseState, Identifiers::WaitForStartBattleState, Identifiers::WinState;

namespace {

// Each test gets a game of its own, built on the assets from AssetsWithTestBalance. Read the exact
// amounts expected below, such as 0.3 for energy generation, against that data and not against the
// shipped balance.
class GameCycleTest : public testing::Test {
protected:
    // The single-component lookup gives a pointer, and the tag carries the answer by being there:
    // a null result reads as a closed road.
    bool IsRoadOpen() { return game.World().GetSingleComponent<BattleInProgressGlobalTagComponent>(); }
    // The count is one higher than the number of blocks given to Start: two given blocks are
    // expected as 3, and a cleared tower as 1.
    std::size_t Blocks() { return game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size(); }

    RunningGame game{{.assets = AssetsWithTestBalance()}};
};

TEST_F(GameCycleTest, TakesANewPlayerFromTheComicIntoTheBattleAndOnlyThenToTheLobby) {
    game.Launch();
    game.RunUntilState(IntroComicsState);
    game.GoTo(BattleState);
    // In the usual round WaitForStartBattleState comes right before the battle. Finding
    // LoadLobbyState here shows that a new player's first battle begins without a stop in the
    // lobby.
    EXPECT_EQ(game.Single<GameStateComponent>().PreviousState, LoadLobbyState);
    game.Run(2);
    EXPECT_GT(game.Single<Components::PlayerDistanceComponent>().Value(), 1);

    game.GoTo(LoseState);
    game.GoTo(WaitForStartBattleState);
    // The distance was above 1 during the battle, so a zero here means that the way back to the
    // lobby reset it.
    EXPECT_EQ(game.Single<Components::PlayerDistanceComponent>().Value(), 0);
    EXPECT_EQ(game.AllWith<RemoveAfterBattleTagComponent>().size(), 1u) << "the new scenery, and no other";
    EXPECT_EQ(game.Complaints(), "");
}

// All four reactions throw the same error. Once this system sits on an entity, the orders to start
// or stop its AI, to execute an ability, and the news of its death each end in an exception that
// the sender has to survive.
class FailingSystem final
    : public Core::SystemOf<FailingSystem, Core::BaseSystem, Core::IReactCommand<ForceStartAICommand>,
                            Core::IReactCommand<ForceStopAICommand>, Core::IReactCommand<ExecuteAbilityCommand>,
                            Core::IReactCommand<Core::AddComponentReactLocalCommand<IsDeadTagComponent>>> {
public:
    void CommandReact(const ForceStartAICommand&) override { Fail(); }
    void CommandReact(const ForceStopAICommand&) override { Fail(); }
    void CommandReact(const ExecuteAbilityCommand&) override { Fail(); }
    void CommandReact(const Core::AddComponentReactLocalCommand<IsDeadTagComponent>&) override { Fail(); }

private:
    static void Fail() { throw std::runtime_error("a broken part"); }
};

TEST_F(GameCycleTest, ABrokenPartOfTheTowerKeepsNoBattleFromBeginningOrEnding) {
    game.Start({.blocks = {{.weapon = "Saw"}}});
    // The three lists are complete before the first system is added. This happens before
    // BattleState, so the failing reactions are already in place when the battle gives its first
    // orders.
    for (const auto& parts :
         {game.AllWith<WeaponTagComponent>(), game.AllWith<AbilityTagComponent>(), game.AllWith<HeroTagComponent>()})
        for (Core::Entity* const part : parts) part->AddVoskSystem(new FailingSystem);
    game.GoTo(BattleState);
    EXPECT_TRUE(IsRoadOpen());
    // One block was given, so index 1 is the entry behind it, the place of the hero, whom a tower
    // without blocks has at index 0. The huge damage kills at one blow, and the battle has to
    // reach LoseState although parts throw on the way.
    game.Block(1).Command(DamageCommand<float>{.DamageValue = 1e9f});
    game.RunUntilState(LoseState);
    // Without this check the test would also pass if none of the failing reactions had been
    // called.
    EXPECT_TRUE(game.log.Has("a broken part"));
}

TEST_F(GameCycleTest, KeepsTowerAndGoldAfterALossAndClearsThemAfterAWin) {
    game.Start({.gold = 70, .energyLevel = 5, .blocks = {{.weapon = "Saw"}, {}}}, BattleState);
    EXPECT_FLOAT_EQ(game.Single<EnergyGenerationComponent>().Value(), 0.3f);
    // The haul is set by hand to a known figure, so that the best haul of the location can be
    // compared with exactly 120 after the loss.
    game.Single<CollectedGoldComponent>().SetValue(120);
    game.GoTo(WaitForStartBattleState);
    EXPECT_EQ(Blocks(), 3u);
    EXPECT_EQ(game.Single<MaxCollectedGoldFromLocationComponent>().Value, 120);
    // A loss leaves the progress at 0, so the same location is played again.
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 0);

    // The map lies behind a win: the round runs from BattleState over WinState and MiniComicsState
    // to GlobalMapState, and from there through ResetLocationState and the loading states back to
    // the lobby.
    game.GoTo(GlobalMapState);
    game.GoTo(WaitForStartBattleState);
    EXPECT_EQ(Blocks(), 1u);
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 0);
    EXPECT_EQ(game.Single<MaxCollectedGoldFromLocationComponent>().Value, 0);
    // Level 5 gave 0.3 before, so the drop to 0.2 shows that the win took away the bought energy
    // level along with the blocks, the gold and the best haul.
    EXPECT_FLOAT_EQ(game.Single<EnergyGenerationComponent>().Value(), 0.2f);
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 1);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(GameCycleTest, DecidesABattleOnce) {
    game.Start({}, BattleState);
    game.World().Command(LastFortressDeadCommand{});
    // No frame has run since the command, so the road has to close while the command is being
    // handled, not at some later update.
    EXPECT_FALSE(IsRoadOpen());
    game.Run(1);
    // The death arrives after the win has been decided but is sent before WinState is awaited. It
    // must neither replace the win nor queue a loss behind it.
    game.World().Command(PlayerDeadCommand{});
    game.RunUntilState(WinState);
    // This leaves time for a belated loss to appear. The game may have moved on from WinState by
    // then, which is why the check rules out LoseState and does not ask for WinState.
    game.Run(3);
    EXPECT_NE(game.State(), LoseState);
}

TEST_F(GameCycleTest, EndsTheUltimatesWithTheBattle) {
    for (const std::int32_t end : {WinState, LoseState}) {
        game.Start({.blocks = {{.weapon = "LaserGun"}, {.weapon = "PlasmaGun"}, {.weapon = "Saw"}}}, BattleState);
        auto& energy = game.Single<PlayerEnergyComponent>();
        // Energy is filled to 100 before the taps. A value below 100 afterwards therefore means
        // that at least one ultimate was paid for, and exactly 100 means that the buttons did
        // nothing.
        const auto press = [&] {
            energy.SetValue(100);
            for (const char* const button : {"Laser", "Plasma", "Saw"})
                game.Tap(std::string("Panel/") + button + "/Button");
        };
        press();
        EXPECT_LT(energy.Value(), 100);
        EXPECT_EQ(game.AllWith<UltimateInProgressTagComponent>().size(), 3u);

        // A win is reached through the event that decides the battle, a loss through a direct
        // jump, so the ultimates must end on both ways out.
        if (end == WinState)
            game.World().Command(LastFortressDeadCommand{});
        else
            game.World().Command(ForceGameStateTransitionGlobalCommand{LoseState});
        game.RunFrames(2);
        // The second round of taps checks two things at once: the running ultimates are gone, and
        // the buttons can no longer start new ones although the energy would suffice.
        press();
        EXPECT_EQ(energy.Value(), 100);
        EXPECT_TRUE(game.AllWith<UltimateInProgressTagComponent>().empty());
        EXPECT_TRUE(game.AllWith<ShowLaserAttackTagComponent>().empty());
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(GameCycleTest, EntersTheBattleOnceWhenStartIsPressedTwiceWhileCoinsFly) {
    game.Start();
    const foundation::Ref coins = &Entity::Get("coins").Init().AddComponent<VisualQueueLockComponent>();
    // As long as this lock waits in the visual queue, the start of the battle is held back. That
    // is why the state is still WaitForStartBattleState half a second after both commands.
    coins->AddToWaitQueue();
    game.World().Command(StartGameCommand{});
    game.World().Command(StartGameCommand{});
    game.Run(0.5f);
    EXPECT_EQ(game.State(), WaitForStartBattleState);
    coins->Remove();
    game.Run(0.5f);
    EXPECT_EQ(game.State(), BattleState);
    // Both commands were waiting when the lock went away. One counted try shows that they led to a
    // single entry into the battle.
    EXPECT_EQ(game.Single<AnalyticsGlobalParametersComponent>().LevelTryCount(), 1);
}

TEST_F(GameCycleTest, ForgetsTheEndOfABattleThatThePlayerHasLeft) {
    game.Start({}, BattleState);
    // A death reaches LoseState after a delay of its own, and the forced jump overtakes it. The
    // ending of the death is then still pending when the player goes back to the lobby.
    game.World().Command(PlayerDeadCommand{});
    game.World().Command(ForceGameStateTransitionGlobalCommand{LoseState});
    game.RunUntilState(LoseState);
    game.GoTo(WaitForStartBattleState);
    // The wait gives the old ending time to come due. If it were still alive, it would pull the
    // player out of the lobby into LoseState.
    game.Run(3);
    EXPECT_EQ(game.State(), WaitForStartBattleState);

    game.GoTo(BattleState);
    // This battle is left without any death, so closing the road must not depend on the event that
    // normally decides a battle.
    game.World().Command(ForceGameStateTransitionGlobalCommand{LoseState});
    game.RunUntilState(LoseState);
    EXPECT_FALSE(IsRoadOpen());
}

TEST_F(GameCycleTest, ClosesTheRoadAtItsEndAndWinsWhenNoEnemyIsLeft) {
    game.Start({}, BattleState);
    auto& location = game.Single<CurrentLocationConfigProviderComponent>().LocationConfig;
    // The reference leads into the component's own config, so the running battle sees the change.
    // With one stage of length 1 the tower reaches the end of the road almost at once.
    location.Stages = {{.Length = 1}};
    Entity& enemy = Entity::Get("enemy");
    // A bare entity with this tag is enough to count as a living enemy. It has no systems of its
    // own from this test, and the tag is set before Init so that it is there from the beginning.
    enemy.AddComponent<EnemyTagComponent>();
    enemy.Init();
    game.RunUntil([&] { return !IsRoadOpen(); });
    // The end of the road alone must not win the battle: after two more seconds the tagged enemy
    // still holds it in BattleState.
    game.Run(2);
    EXPECT_EQ(game.State(), BattleState);
    // The loop takes whatever carries the tag, so enemies that the location itself has put on the
    // road go as well.
    for (Entity* const left : game.AllWith<EnemyTagComponent>()) left->VoskDestroy();
    game.RunUntilState(WinState, 2);
}

TEST_F(GameCycleTest, PausesABattleWhenTheMinimisedWindowComesBack) {
    // Three frames pass in each position, first paused and then resumed, so the game gets to run
    // after the window has come back.
    const auto minimiseAndRestore = [&] {
        for (const bool isPaused : {true, false}) {
            game.Engine().SetPaused(isPaused);
            game.RunFrames(3);
        }
    };
    game.Start();
    minimiseAndRestore();
    EXPECT_FALSE(game.Find("PauseWindow"));

    game.GoTo(BattleState);
    minimiseAndRestore();
    // The second round finds the pause window already open. It must not add another locker, or
    // closing the window once would leave the game stopped.
    minimiseAndRestore();
    EXPECT_TRUE(game.Find("PauseWindow"));
    EXPECT_EQ(game.AllWith<GamePauseLockerTagComponent>().size(), 1u);
    EXPECT_EQ(foundation::Clock::DeltaTime(), 0);
    EXPECT_EQ(game.Complaints(), "");
}

// A reset can end an entity whose view is still loading.
TEST_F(GameCycleTest, LetsAnEntityOfAnyContainerEndBeforeItIsInitialised) {
    using VOSKFramework::Runhost::EntityContainer;
    game.Start();
    // The names come from the asset folder, so a newly added container is tested without a change
    // here.
    for (const std::string& name : Assets::Current().Names(EntityContainer::folder)) {
        Entity& entity = Entity::Get(name);
        Assets::Current().Load<EntityContainer>(name).Init(entity, true);
        // The container has filled the entity, but Init was never called on it. Dispose must
        // therefore cope with systems and components that have not been started.
        EXPECT_NO_THROW(entity.Dispose()) << name;
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(GameCycleTest, QuitsQuietlyWhileEnemiesPressOnTheTower) {
    game.Start({.blocks = {{}, {}}}, BattleState);
    game.Run(20);   // until entities reuse slots, and so end in no useful order
    // With more than one enemy halted at the barrier, the tower and its attackers are tied to each
    // other at the moment of quitting.
    game.RunUntil([&] { return game.AllWith<StopedByBarrierTagComponent>().size() > 1; });
    game.Quit();
    // The complaints are read after Quit, so errors raised while the world is taken down count
    // too.
    EXPECT_EQ(game.Complaints(), "");
}

class StuckSystem final : public VOSKFramework::Core::SystemOf<StuckSystem> {
public:
    void Dispose() override { throw std::runtime_error("stuck"); }
};

TEST_F(GameCycleTest, ReturnsToTheLobbyThoughADisposeHookThrowsInTheReset) {
    game.Start({}, LoseState);
    // The system joins the tower in LoseState, so its hook throws when the tower is disposed of on
    // the way to the lobby. The log line proves that this happened and that the transition went on
    // regardless.
    game.Tower().AddVoskSystem(new StuckSystem);
    game.GoTo(WaitForStartBattleState);
    EXPECT_TRUE(game.log.Has("stuck"));
}

TEST_F(GameCycleTest, StopsGameTimeUntilTheLastPauseLockerIsGone) {
    game.Start();
    Entity* const lockers[] = {&Entity::Get("first"), &Entity::Get("second")};
    for (Entity* const locker : lockers) locker->Init().AddComponent<GamePauseLockerTagComponent>();
    // The check comes before each removal. The first pass sees two lockers and the second sees
    // one, so time must not start again when the first locker goes.
    for (Entity* const locker : lockers) {
        game.RunFrames(2);
        EXPECT_EQ(foundation::Clock::DeltaTime(), 0);
        locker->Dispose();
    }
    game.RunFrames(2);
    EXPECT_GT(foundation::Clock::DeltaTime(), 0);
}

TEST(SetGameStateMonoComponent, ForcesItsStateWhenItsButtonIsClicked) {
    // The copy is declared before the game and so is destroyed after it. The prefab has to be
    // written before the game is built on that folder.
    const CopyOfAssets assets;
    assets.Write("prefabs/GiveUp.json", R"({"behaviours": [{"type": "Button"},
        {"type": "SetGameStateMonoComponent", "values": {"gameState": "LoseState"}}]})");
    RunningGame game{{.assets = assets.path}};
    game.Start({}, BattleState);
    const auto& prefab = engine::Assets::Current().Load<engine::Prefab>("GiveUp");
    engine::Scene::Current().Instantiate(prefab).Get<engine::Button>()->OnClick();
    // The short limit separates the forced jump from the slower ending that a death would bring.
    game.RunUntilState(LoseState, 0.1f);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
