#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Components {

class ActorProviderComponent final : public BaseComponent {
public:
    Handle<Runhost::Actor> Actor;
};

}   // namespace Components

namespace VOSKFramework::Runhost {

Actor* AsActor(const Core::Entity& entity);   // null when it has none, or no longer

}   // namespace VOSKFramework::Runhost
