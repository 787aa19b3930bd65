#include "framework/core/components/SharedComponents.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"

namespace Components {

FieldTable IsDeadTagComponent::Fields() { return foundation::TableOf<&IsDeadTagComponent::FrameToDeath>(); }

FieldTable NameComponent::Fields() {
    return foundation::TableOf<&NameComponent::LocalizationKey, &NameComponent::DefaultName>();
}

FieldTable TextComponent::Fields() {
    return foundation::TableOf<&TextComponent::LocalizationKey, &TextComponent::DefaultText>();
}

FieldTable AppVersionComponent::Fields() { return foundation::TableOf<&AppVersionComponent::Version>(); }

FieldTable ActorContainerID::Fields() { return foundation::TableOf<&ActorContainerID::ID>(); }

void VisualLocalLockComponent::Remove() {
    if (--LockCount <= 0) Owner->RemoveComponent<VisualLocalLockComponent>();
}

}   // namespace Components
