// To the world: how far the game is. States are named by the ids of their GameStateIdentifiers.
#pragma once

#include <cstdint>

namespace Commands {

struct LocationLoadFinishedCommand {};
struct BattleHasBegunCommand {};
struct ResetStateCommand {};   // the location is left: whoever keeps something of it lets go

// ---- the state machine -----------------------------------------------------------------------------

struct EndGameStateCommand {   // from a state that is complete
    std::int32_t GameState = 0;
};
struct ForceGameStateTransitionGlobalCommand {   // on to this one, whatever would follow
    std::int32_t GameState = 0;
};
struct TransitionGameStateCommand {   // the game has just moved on
    std::int32_t From = 0, To = 0;
};
struct StopGameStateGlobalCommand {   // a state is left before it was complete
    std::int32_t GameState = 0;
};

}   // namespace Commands
