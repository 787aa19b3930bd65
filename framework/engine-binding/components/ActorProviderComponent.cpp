/*
 * Resolves an entity to its actor, giving null both without a provider component and when its
 * handle is empty.
 */
#include "framework/engine-binding/components/ActorProviderComponent.h"

#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

Actor* AsActor(const Core::Entity& entity) {
    const auto* const provider = entity.GetComponent<Components::ActorProviderComponent>();
    return provider ? provider->Actor.get() : nullptr;
}

}   // namespace VOSKFramework::Runhost
