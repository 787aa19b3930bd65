// Nodes that test and change the state of the game.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

/// [Strategy, GameState] Forces the world into the game state whose id an input gives.
struct ChangeGameStateNode final
    : StepNode<ChangeGameStateNode,
               [](Entity& self, int state) { self.World->Command(ForceGameStateTransitionGlobalCommand{state}); },
               "ToState"> {};

static bool IsState(Entity& self, Setting<GameStateIdentifier> state) {
    return SingleOf<GameStateComponent>(*self.World).IsNeededState(state.value);
}
/// [Strategy, GameState] Takes Positive if the world is in the named game state.
struct IsStateNode final : TestNode<IsStateNode, IsState, "StateID"> {
    static constexpr std::string_view title = "Is State?";
};

}   // namespace Strategies
