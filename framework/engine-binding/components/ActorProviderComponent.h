#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Components {

/// [VOSK] Links an entity to its actor; systems and components reach the scene through it.
/// [VOSK] Links an entity to its actor; systems and components reach the scene through it.
class ActorProviderComponent final : public BaseComponent {
public:
    Handle<Runhost::Actor> Actor;
};

}   // namespace Components

namespace VOSKFramework::Runhost {

Actor* AsActor(const Core::Entity& entity);   // null if the entity has no actor, or the actor is destroyed

}   // namespace VOSKFramework::Runhost
