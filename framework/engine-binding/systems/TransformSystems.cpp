/*
 * Copies an actor's position and rotation into its entity's TransformComponent, and hands a
 * commanded layer to the actor's objects.
 */
#include "framework/engine-binding/systems/TransformSystems.h"

namespace Systems {

namespace {

// Without an actor the component keeps its old values. Scale is not copied.
void CopyTransform(const Runhost::Actor* actor, TransformComponent& into) {
    if (!actor) return;
    into.SetPosition(actor->GetTransform().Position());
    into.SetRotation(actor->GetTransform().Rotation());
}

}   // namespace

void UpdateTranformFromActorSystem::PriorityUpdateLocal() { CopyTransform(Actor.get(), *transformComponent); }

void UpdateActorByTranformSystem::InitSystem() { CopyTransform(Actor.get(), *transformComponent); }

void GameObjectLayersSystem::CommandReact(const SetLayerCommand& command) {
    for (const auto& object : actorChilds->GameObjects)
        if (object) object->SetLayer(command.LayerIndex);
}

}   // namespace Systems
