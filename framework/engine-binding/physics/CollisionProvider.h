// Forwards physics contacts to the entity as commands. The provider stands on the object that has the collider.
#pragma once

#include "engine/physics/Collider.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

namespace engine {
class Collider3D;
}

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

/// [VOSK, Physics] Tells an entity that its collider has hit a solid collider.
struct Collision2dCommand {
    Contact Collision;
    Core::Entity *Owner = nullptr, *Target = nullptr;   // filled by code that forwards the command
};
/// [VOSK, Physics] Tells an entity that its collider no longer touches a solid collider.
struct Collision2dExitCommand {
    Contact Collision;
    Core::Entity *Owner = nullptr, *Target = nullptr;
};
/// [VOSK, Physics] Tells an entity that a trigger overlap has begun; projectiles hit through it.
struct Trigger2dEnterCommand {
    Handle<engine::Collider> Collider;
};
/// [VOSK, Physics] Tells an entity that a trigger overlap has ended.
struct Trigger2dExitCommand {
    Handle<engine::Collider> Collider;   // null when it was destroyed
};

// The 3D counterparts. The engine's 3D colliders only answer queries, so the CollisionProvider sends none of these.

/// [VOSK, Physics] Tells an entity that its 3D collider has hit a solid collider.
struct CollisionCommand {
    Handle<Collider3D> Collision;   // the other collider
    Core::Entity *Owner = nullptr, *Target = nullptr;
};
/// [VOSK, Physics] Tells an entity that its 3D collider no longer touches a solid collider.
struct CollisionExitCommand {
    Handle<Collider3D> Collision;
    Core::Entity *Owner = nullptr, *Target = nullptr;
};
/// [VOSK, Physics] Tells an entity that a 3D trigger overlap has begun.
struct TriggerEnterCommand {
    Handle<Collider3D> Collider;
};
/// [VOSK, Physics] Tells an entity that a 3D trigger overlap has ended.
struct TriggerExitCommand {
    Handle<Collider3D> Collider;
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
    template <class T> void SendToEntity(const T& command) const;
};

// The actor that a collider or other behaviour belongs to; null if its object has neither Actor nor CollisionProvider.
Actor* TryGetActorFromCollision(const engine::Behaviour& part);

}   // namespace VOSKFramework::Runhost
