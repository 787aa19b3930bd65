// Nodes that send one command.
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Weapons.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

struct ExecuteSetAnimationCommandNode final
    : StepNode<ExecuteSetAnimationCommandNode,
               [](Entity& self, int animation) { self.Command(SetAnimationCommand{animation}); }, "AnimationId"> {
    static constexpr std::string_view title = " Execute SetAnimationCommand";
};
struct ExecuteSetMoveCommandNode final
    : StepNode<ExecuteSetMoveCommandNode, [](Entity& self, bool move) { self.Command(SetMoveCommand{move}); }, "Move"> {
    static constexpr std::string_view title = " Execute SetMoveCommand";
};
struct ExecuteSetManualAimVisualCommandNode final
    : StepNode<ExecuteSetManualAimVisualCommandNode,
               [](Entity& self, bool isEnabled) { self.World->Command(SetManualAimVisualCommand{isEnabled}); },
               "IsEnable"> {
    static constexpr std::string_view title = " Execute SetManualAimVisualCommand";
};

}   // namespace Strategies
