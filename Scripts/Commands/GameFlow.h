// The course of the game. All of these are global. A state is named by the id of its GameStateIdentifier.
#pragma once

#include <cstdint>

namespace Commands {

// ---- the state machine -----------------------------------------------------------------------------

/// [GameState] we send this command from state when state complete, u should provide index of state
struct EndGameStateCommand {
    std::int32_t GameState = 0;
};

/// [GameState] we send this command when we need force jump from one state to another
struct ForceGameStateTransitionGlobalCommand {
    std::int32_t GameState = 0;
};

/// [GameState] Tells that the game has just moved from one state to the next. State systems begin their work on it.
struct TransitionGameStateCommand {
    std::int32_t From = 0, To = 0;
};

/// [GameState] Tells a state that it is left by force, before it was complete. Only the driver sends it.
struct StopGameStateGlobalCommand {
    std::int32_t GameState = 0;
};

// ---- loading ---------------------------------------------------------------------------------------

/// [Load, UI] Sets the sum of all weights, at which the loading screen's bar is full.
struct SetLoadingProgressMaxCommand {
    float ProgressMax = 0;
};

/// [Load, UI] Moves the loading screen's bar by the weight of a finished start-up step.
struct AddLoadingProgressCommand {
    float ProgressWeight = 0;
};

/// [Database, Load] Makes every parser read its balance sheet again, within the call.
struct LoadDataFromGoogleCommand {};

/// [Location, Load] Tells that the location's stages and its background are there, before the tower is built.
struct LocationLoadFinishedCommand {};

// ---- from the lobby to the next location -----------------------------------------------------------

/// [GameState, UI] Comes from the lobby's start button, and leads into the battle.
struct StartGameCommand {};

struct BattleHasBegunCommand {};

struct LastFortressDeadCommand {};

/// [GameState, UI] Tells that the intro comic has ended or was skipped.
struct IntroPassedCommand {};

struct MiniComicsPassedCommand {};

/// [GameState, Animation] Tells that the hero has reached the next island on the global map.
struct GlobalMapAnimationCompleteCommand {};

/// [GameState, Location] Tells every system that keeps state for one battle or location to drop it.
struct ResetStateCommand {};

// ---- the application -------------------------------------------------------------------------------

/// [Application] Tells that the window has gained or lost the focus.
struct ApplicationFocusChangedCommand {
    bool HasFocus = false;
};

/// [GameLogic] Tells that the window was minimised or has come back. A battle then opens the pause window.
struct ApplicationPauseChangedCommand {
    bool IsPaused = false;
};

}   // namespace Commands
