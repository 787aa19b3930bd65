#include "framework/engine-binding/components/ViewComponents.h"

#include "framework/core/EntityManager.h"
#include "framework/core/GenericCommands.h"
#include "framework/engine-binding/EntityContainer.h"
#include "framework/engine-binding/components/ActorComponents.h"

namespace VOSKFramework::Runhost {

const engine::Prefab* ViewOf(const EntityContainer& container) {
    const auto* const reference = container.GetComponent<ViewReferenceComponent>();
    return reference ? reference->ViewReference.get() : nullptr;
}

}   // namespace VOSKFramework::Runhost

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable ViewReferenceComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ViewReferenceComponent::ViewReference>()};
    return rows;
}

void ViewReferenceComponent::BeforeDispose() {
    Runhost::Actor* const actor = AsActor(*Owner);
    if (!IsQuitting() && IsAlive(actor)) EntityManager::Command(ActorViewDisposedCommand{actor});
}

FieldTable UIViewReferenceComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&UIViewReferenceComponent::ViewReference>()};
    return rows;
}

FieldTable ViewReferenceGameObjectComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ViewReferenceGameObjectComponent::ViewReference>()};
    return rows;
}

FieldTable ViewDestructionDelayedComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ViewDestructionDelayedComponent::Delay>()};
    return rows;
}

void ViewReadyTagComponent::AfterInit() { AddComponentReactLocal(*this); }

}   // namespace Components
