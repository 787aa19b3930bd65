// Nodes that send one command.
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Weapons.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

/// [Strategy, Animation] Tells the running entity's animation system which animation to play.
struct ExecuteSetAnimationCommandNode final
    : StepNode<ExecuteSetAnimationCommandNode,
               [](Entity& self, int animation) { self.Command(SetAnimationCommand{animation}); }, "AnimationId"> {
    static constexpr std::string_view title = " Execute SetAnimationCommand";
};

/// [Strategy, Movement] Tells the running entity's movement system to move or to stop.
struct ExecuteSetMoveCommandNode final
    : StepNode<ExecuteSetMoveCommandNode, [](Entity& self, bool move) { self.Command(SetMoveCommand{move}); }, "Move"> {
    static constexpr std::string_view title = " Execute SetMoveCommand";
};

/// [Strategy, Weapon] Shows or hides the aim line, by a command to the world.
struct ExecuteSetManualAimVisualCommandNode final
    : StepNode<ExecuteSetManualAimVisualCommandNode,
               [](Entity& self, bool isEnabled) { self.World->Command(SetManualAimVisualCommand{isEnabled}); },
               "IsEnable"> {
    static constexpr std::string_view title = " Execute SetManualAimVisualCommand";
};

}   // namespace Strategies
