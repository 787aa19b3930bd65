/*
 * Drives the state machine of the game in a bare world, where a test plays the part of the states
 * by sending their end and jump commands itself. The commands take effect when a frame is run by
 * hand, and a recording system on the same entity notes in order each transition, stop and
 * analytics event it hears. One small state that ends itself stands beside it, to cover an end
 * that arrives while the transition is still under way. Since a frame's record is emptied before
 * the next frame runs, each expected list describes exactly one frame.
 */
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/async/Jobs.h"
#include "framework/engine-binding/VOSKDebugRunhostSide.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"
#include "game/systems/GameFlow/GameStateGlobalSystem.h"
#include "game/systems/GameFlow/WaitForStateJob.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace VOSKFramework::Core;
using namespace Commands;
using namespace Components;
using Identifiers::BattleState, Identifiers::GlobalMapState, Identifiers::IntroComicsState,
    Identifiers::LoadDataFromGoogleState, Identifiers::LoadLobbyState, Identifiers::LoadLocationState,
    Identifiers::LoadTowerState, Identifiers::LoseState, Identifiers::MiniComicsState, Identifiers::PlayerLoadState,
    Identifiers::PrivacyPolicyState, Identifiers::ResetLocationState, Identifiers::WaitForStartBattleState,
    Identifiers::WinState;
using namespace Systems;
using testing::ElementsAre;

namespace {

// Writes down what becomes of the game's states.
class Chronicle final
    : public SystemOf<Chronicle, BaseSystem, IReactGlobalCommand<TransitionGameStateCommand>,
                      IReactGlobalCommand<StopGameStateGlobalCommand>, IReactGlobalCommand<AnalyticsEventCommand>> {
public:
    void CommandGlobalReact(const TransitionGameStateCommand& command) override {
        lines.push_back("to " + IdentifierToStringMap::NameOrNumber(command.To));
    }
    void CommandGlobalReact(const StopGameStateGlobalCommand& command) override {
        lines.push_back("stop " + IdentifierToStringMap::NameOrNumber(command.GameState));
    }
    void CommandGlobalReact(const AnalyticsEventCommand& command) override {
        // The event must carry the step name first and the first-start flag second. With other
        // types in these places std::get throws, so a change in the order of the parameters fails
        // loudly.
        const bool isFirstStart = std::get<bool>(command.Parameters[1].second);
        events.push_back(std::get<std::string>(command.Parameters[0].second) + (isFirstStart ? " first" : ""));
    }
    // The lines hold one frame, as RunFrame clears them, while the events pile up over the whole
    // test.
    std::vector<std::string> lines, events;
};

// Ends at once, within its own beginning.
class ShortState final : public SystemOf<ShortState, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return WinState; }
    void ProcessState(std::int32_t, std::int32_t) override { EndState(); }
};

class GameStateTest : public testing::Test {
protected:
    // The recorder is on the entity before Init and Start, so it also hears the very first
    // transition. When the constructor is done, the game is already in PrivacyPolicyState.
    GameStateTest() {
        VOSKDebug::Init(std::make_unique<VOSKFramework::Runhost::VOSKDebugRunhostSide>());
        Entity& logic = Entity::Get("GameLogic");
        logic.AddComponent<AnalyticsGlobalParametersComponent>();
        logic.AddVoskSystem(new GameStateGlobalSystem);
        logic.AddVoskSystem(new ShortState);
        logic.AddVoskSystem(chronicle);
        logic.Init();
        world.GlobalUpdateSystem.Start();
    }
    const GameStateComponent& State() { return *world.GetSingleComponent<GameStateComponent>(); }
    void End(std::int32_t state) { world.Command(EndGameStateCommand{state}); }
    void Force(std::int32_t state) { world.Command(ForceGameStateTransitionGlobalCommand{state}); }
    std::vector<std::string> RunFrame() {
        chronicle->lines.clear();
        world.GlobalUpdateSystem.Update();
        world.EndFrame();
        return chronicle->lines;
    }

    // The order of the members matters: the log is captured before the manager exists and released
    // after it is gone, and the world reference needs a finished manager.
    foundation::Log::Capture log;
    EntityManager manager;
    World& world = manager.Default();
    foundation::Ref<Chronicle> chronicle = new Chronicle;
};

TEST_F(GameStateTest, TheGameGoesRoundItsStates) {
    EXPECT_THAT(chronicle->lines, ElementsAre("to PrivacyPolicyState"));
    EXPECT_EQ(State().PreviousState, 0);
    std::vector<std::int32_t> way;
    // The opening state is checked above, so the 15 frames show what follows it: twelve steps up
    // to ResetLocationState, then the first three loading states of the second round.
    for (int i = 0; i < 15; ++i) {
        // WinState belongs to ShortState, which ends it unasked. The ninth frame enters it, and
        // the tenth reaches MiniComicsState without a command from here.
        if (State().CurrentState != WinState) End(State().CurrentState);
        RunFrame();
        way.push_back(State().CurrentState);
    }
    EXPECT_THAT(
        way, ElementsAre(PlayerLoadState, LoadDataFromGoogleState, IntroComicsState, LoadLocationState, LoadTowerState,
                         LoadLobbyState, WaitForStartBattleState, BattleState, WinState, MiniComicsState,
                         GlobalMapState, ResetLocationState, LoadLocationState, LoadTowerState, LoadLobbyState));
    // The step number runs on into the second round, from 6 to 7, while the first-start mark is
    // dropped. The states from the lobby to the reset report nothing, and the LoadLobbyState
    // entered in the last frame has not ended and is not listed.
    EXPECT_THAT(chronicle->events,
                ElementsAre("0_PrivacyPolicyState first", "1_PlayerLoadState first", "2_LoadDataFromGoogleState first",
                            "3_IntroComicsState first", "4_LoadLocationState first", "5_LoadTowerState first",
                            "6_LoadLobbyState first", "7_LoadLocationState", "8_LoadTowerState"));
}

TEST_F(GameStateTest, AStateThatEndsAtOnceLastsUntilTheNextFrame) {
    Force(WinState);
    // A jump sends a stop to the state it leaves, whereas an ordinary end does not. Hence the stop
    // line here and none in the next frame.
    EXPECT_THAT(RunFrame(), ElementsAre("stop PrivacyPolicyState", "to WinState"));
    EXPECT_THAT(RunFrame(), ElementsAre("to MiniComicsState"));
    EXPECT_TRUE(log.Has(foundation::Log::Level::Info, "GameState end WinState"));
    // The game is in MiniComicsState by now, and an end that names a state other than the current
    // one changes nothing.
    End(WinState);   // too late
    EXPECT_THAT(RunFrame(), ElementsAre());
}

TEST_F(GameStateTest, AnEndComesBeforeAJumpOfTheSameFrame) {
    Force(LoseState);
    End(PrivacyPolicyState);
    // The jump was sent first, yet the end is carried out before it. PlayerLoadState is entered,
    // stopped at once and left behind as the previous state.
    EXPECT_THAT(RunFrame(), ElementsAre("to PlayerLoadState", "stop PlayerLoadState", "to LoseState"));
    EXPECT_EQ(State().PreviousState, PlayerLoadState);
}

TEST_F(GameStateTest, AJobWaitsForItsState) {
    const auto current = RunJob(WaitForStateJob{&world, PrivacyPolicyState});
    const auto later = RunJob(WaitForStateJob{&world, BattleState});
    RunFrame();
    EXPECT_TRUE(current->IsFinished());
    EXPECT_FALSE(later->IsFinished());
    Force(BattleState);
    // The transition and the waiting job are both served within this one frame, so a job learns of
    // its state without a frame's delay.
    RunFrame();
    EXPECT_TRUE(later->IsFinished());
}

}   // namespace
