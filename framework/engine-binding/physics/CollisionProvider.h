// Tells an entity whom the colliders of its view touch. It stands on the object with the collider, anywhere in the
// view.
#pragma once

#include "engine/physics/Collider.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

struct Collision2dCommand {   // something solid
    Contact Collision;
    Core::Entity *Owner = nullptr, *Target = nullptr;   // for whoever passes it on
};
struct Collision2dExitCommand {
    Contact Collision;
    Core::Entity *Owner = nullptr, *Target = nullptr;
};
struct Trigger2dEnterCommand {
    Handle<engine::Collider> Collider;
};
struct Trigger2dExitCommand {
    Handle<engine::Collider> Collider;   // null when it was destroyed
};

}   // namespace Commands

namespace VOSKFramework::Runhost {

class CollisionProvider final : public engine::BehaviourOf<CollisionProvider>,
                                public IHaveActor,
                                public IStartOnPooling {
public:
    void OnStart() override { FindActor(); }
    void StartOnPooling() override { FindActor(); }
    void OnCollisionBegin(const engine::Contact& contact) override;
    void OnCollisionEnd(const engine::Contact& contact) override;
    void OnTriggerBegin(engine::Collider& other) override;
    void OnTriggerEnd(engine::Handle<engine::Collider> other) override;

private:
    void FindActor();
    template <class T> void Tell(const T& command) const;
};

// The actor that a collider, or another behaviour on its object, belongs to; null when it says of none.
Actor* TryGetActorFromCollision(const engine::Behaviour& part);

}   // namespace VOSKFramework::Runhost
