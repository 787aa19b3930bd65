/*
 * Lists the fields of the small shared components in tables, and lets a visual lock take itself
 * off its entity.
 */
#include "framework/core/components/SharedComponents.h"

#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"

namespace Components {

FieldTable IsDeadTagComponent::Fields() { return foundation::TableOf<&IsDeadTagComponent::FrameToDeath>(); }

FieldTable NameComponent::Fields() {
    return foundation::TableOf<&NameComponent::LocalizationKey, &NameComponent::DefaultName>();
}

FieldTable TextComponent::Fields() {
    return foundation::TableOf<&TextComponent::LocalizationKey, &TextComponent::DefaultText>();
}

FieldTable AppVersionComponent::Fields() {
    return foundation::TableOf<foundation::Keyed<&AppVersionComponent::Version, 0>>();
}

FieldTable ActorContainerID::Fields() { return foundation::TableOf<foundation::Keyed<&ActorContainerID::ID, 0>>(); }

void VisualLocalLockComponent::Remove() {
    // With LockCount at 2, the first call leaves 1 and keeps the component, the second reaches 0
    // and removes it. The removal comes last, as the component must not be used afterwards.
    if (--LockCount <= 0) Owner->RemoveComponent<VisualLocalLockComponent>();
}

}   // namespace Components
