/*
 * Supplies the field tables of the window components and the test for group membership, with which
 * a window can be matched against a group.
 */
#include "Scripts/Components/UI/WindowComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable UITagComponent::Fields() { return foundation::TableOf<&UITagComponent::ViewType>(); }

FieldTable UIGroupTagComponent::Fields() { return foundation::TableOf<&UIGroupTagComponent::Groups>(); }

bool UIGroupTagComponent::IsHaveGroupIndex(std::int32_t group) const {
    // A window without groups belongs to none, so the result is then false.
    return std::ranges::any_of(Groups, [group](const UIGroupIdentifier& own) { return own == group; });
}

FieldTable UIPriorityIndexComponent::Fields() { return foundation::TableOf<&UIPriorityIndexComponent::Priority>(); }

}   // namespace Components
