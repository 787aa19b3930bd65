#include "framework/core/components/SharedComponents.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable IsDeadTagComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&IsDeadTagComponent::FrameToDeath>("FrameToDeath")};
    return rows;
}

FieldTable NameComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&NameComponent::LocalizationKey>("LocalizationKey"),
                                        Field<&NameComponent::DefaultName>("DefaultName")};
    return rows;
}

FieldTable TextComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&TextComponent::LocalizationKey>("LocalizationKey"),
                                        Field<&TextComponent::DefaultText>("DefaultText")};
    return rows;
}

FieldTable AppVersionComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AppVersionComponent::Version>("Version")};
    return rows;
}

FieldTable ActorContainerID::Fields() {
    static constexpr FieldRow rows[] = {Field<&ActorContainerID::ID>("ID")};
    return rows;
}

void VisualLocalLockComponent::Remove() {
    if (--LockCount <= 0) Owner->RemoveComponent<VisualLocalLockComponent>();
}

}   // namespace Components
