// Nodes that initialise, activate and pool scene objects.
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

static void InitActor(Actor* actor, Setting<bool, true> withContainer) {
    if (actor && !actor->IsInited()) actor->Init(nullptr, true, withContainer);
}
/// [Strategy, VOSK, Actor] Initialises an actor in the default world, unless it is already initialised.
struct InitActorNode final : StepNode<InitActorNode, InitActor, "Actor", "InitWithContainer"> {};

/// [Strategy, VOSK, Actor] Activates or deactivates the scene object that an input gives.
struct EnableDisableGameObjectNode final
    : StepNode<EnableDisableGameObjectNode,
               [](SceneObject* object, Setting<bool, true> enable) { Require(object).SetActive(enable); }, "In",
               "Enable"> {};

// The entity outlives its loan, so its graph may come here again when the object has a new user.
static void ReturnToPool(Entity& self) {
    const Actor& actor = Require(AsActor(self));
    if (!actor.IsLentToAnother()) Require(self.World->GetSingleSystem<Systems::PoolingSystem>()).Release(actor);
}
/// [Strategy, VOSK, Actor, Poolable] Releases the running entity's actor to its pool, and ends the chain.
struct ReturnToPoolNode final : FinalNode<ReturnToPoolNode, ReturnToPool> {};

}   // namespace Strategies
