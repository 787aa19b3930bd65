// Nodes that initialise, activate and pool scene objects.
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

static void InitActor(Actor* actor, Setting<bool, true> withContainer) {
    if (actor && !actor->IsInited()) actor->Init(nullptr, true, withContainer);
}
struct InitActorNode final : StepNode<InitActorNode, InitActor, "Actor", "InitWithContainer"> {};
struct EnableDisableGameObjectNode final
    : StepNode<EnableDisableGameObjectNode,
               [](SceneObject* object, Setting<bool, true> enable) { Require(object).SetActive(enable); }, "In",
               "Enable"> {};

// The entity lives on without its actor.
struct ReturnToPoolNode final : FinalNode<ReturnToPoolNode, [](Entity& self) {
    Require(self.World->GetSingleSystem<Systems::PoolingSystem>()).Release(Require(AsActor(self)));
}> {};

}   // namespace Strategies
