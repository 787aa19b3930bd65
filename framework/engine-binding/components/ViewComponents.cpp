/*
 * Ties an entity to the prefab of its view and carries that link through serialization as the
 * prefab's name. BeforeSync turns the reference into the name, and AfterSync looks the prefab up
 * again. When the component is disposed, the world is told while the actor can still be used.
 */
#include "framework/engine-binding/components/ViewComponents.h"

#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost {

const engine::Prefab* ViewOf(const EntityContainer& container) {
    // Null also comes back when the component is there but its reference is empty.
    const auto* const reference = container.GetComponent<Components::ViewReferenceComponent>();
    return reference ? reference->ViewReference.get() : nullptr;
}

}   // namespace VOSKFramework::Runhost

namespace Components {

FieldTable ViewReferenceComponent::Fields() {
    using Self = ViewReferenceComponent;
    // Only the name has a key; the reference is rebuilt from it in AfterSync.
    return foundation::TableOf<&Self::ViewReference,
                               foundation::Keyed<foundation::Runtime<&Self::AssetReferenceGuid>, 0>>();
}

void ViewReferenceComponent::BeforeSync() { AssetReferenceGuid = ViewReference ? ViewReference->Name() : ""; }

void ViewReferenceComponent::AfterSync() {
    // The old reference is dropped first, so an empty name leaves none rather than the previous
    // prefab.
    ViewReference = {};
    if (!AssetReferenceGuid.empty())
        foundation::ReadValue(AssetReferenceGuid, ViewReference, foundation::Where("a packed ViewReferenceComponent"));
}

void ViewReferenceComponent::BeforeDispose() {
    Runhost::Actor* const actor = AsActor(*Owner);
    // No command is sent while the application quits or when the actor is already gone, so
    // receivers get a living actor.
    if (!IsQuitting() && IsAlive(actor)) EntityManager::Command(ActorViewDisposedCommand{actor});
}

FieldTable UIViewReferenceComponent::Fields() {
    return foundation::TableOf<&UIViewReferenceComponent::ViewReference>();
}

FieldTable ViewReferenceGameObjectComponent::Fields() {
    return foundation::TableOf<&ViewReferenceGameObjectComponent::ViewReference>();
}

FieldTable ViewDestructionDelayedComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&ViewDestructionDelayedComponent::Delay, 0>>();
}

void ViewReadyTagComponent::AfterInit() { AddComponentReactLocal(*this); }

}   // namespace Components
