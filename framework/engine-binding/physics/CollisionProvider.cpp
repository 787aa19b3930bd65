/*
 * Finds the actor above a collider's object and passes physics callbacks to it as commands.
 * TryGetActorFromCollision uses the same link in reverse, from a collider to its actor.
 */
#include "framework/engine-binding/physics/CollisionProvider.h"

#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

using engine::Collider;
using engine::Contact;
using engine::Handle;

void CollisionProvider::FindActor() {
    // Searches again only while no actor is held. Inside this class the member Actor hides the
    // type, hence the qualified name.
    if (!Actor) Actor = Object().GetAbove<Runhost::Actor>();
}

template <class T> void CollisionProvider::SendToEntity(const T& command) const {
    // A contact that comes without a live actor is dropped, not queued.
    if (Runhost::IsAlive(Actor.get())) Actor->Command(command);
}

void CollisionProvider::OnCollisionBegin(const Contact& contact) {
    SendToEntity(Commands::Collision2dCommand{contact});
}
void CollisionProvider::OnCollisionEnd(const Contact& contact) {
    SendToEntity(Commands::Collision2dExitCommand{contact});
}
void CollisionProvider::OnTriggerBegin(Collider& other) { SendToEntity(Commands::Trigger2dEnterCommand{&other}); }
void CollisionProvider::OnTriggerEnd(Handle<Collider> other) { SendToEntity(Commands::Trigger2dExitCommand{other}); }

Actor* TryGetActorFromCollision(const engine::Behaviour& part) {
    // An actor on the object itself takes precedence over the provider's, which stays empty until
    // FindActor has succeeded.
    if (Actor* const own = part.Object().Get<Actor>()) return own;
    const auto* const provider = part.Object().Get<CollisionProvider>();
    return provider ? provider->Actor.get() : nullptr;
}

}   // namespace VOSKFramework::Runhost
