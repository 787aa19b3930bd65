/*
 * Ties actors to entities at creation and initialisation: child actors get initialised, parts
 * below an object receive its actor, and an entity gets its ready view and the components that its
 * actor's objects provide.
 */
#include "framework/engine-binding/systems/ActorSystems.h"

#include "framework/engine-binding/actors/AfterView.h"

namespace VOSKFramework::Runhost {

namespace {

// Skips `except` and actors that are already inited, so InitChildActors and InitChildActorsSystem
// may both reach the same actor.
void InitActorsBelow(const engine::SceneObject& object, const Actor* except) {
    for (Actor* const actor : object.GetAllBelow<Actor>(engine::Search::ActiveOnly))
        if (actor != except && !actor->IsInited()) actor->InitWithContainer();
}

}   // namespace

void InitChildActors::OnCreated() { InitActorsBelow(Object(), Object().Get<Actor>()); }

void InjectActor::OnCreated() {
    for (IHaveActor* const part : Object().GetAllBelow<IHaveActor>()) part->Actor = Object().Get<Actor>();
}

}   // namespace VOSKFramework::Runhost

namespace Systems {

void ActorAfterViewSystem::AfterEntityInit() {
    if (Actor) AfterViewService::ProcessAfterView(*Owner, Actor->Object());
}

void InitChildActorsSystem::InitSystem() {
    if (Actor) InitActorsBelow(Actor->Object(), Actor.get());
}

void InjectComponentsFromActorSystem::InitSystem() {
    if (!Actor) return;
    for (const auto& provider : Actor->TryGetComponents<IComponentsProvider>())
        if (provider) provider->Inject(*Owner);
}

}   // namespace Systems
