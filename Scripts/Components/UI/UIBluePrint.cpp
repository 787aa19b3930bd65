#include "Scripts/Components/UI/UIBluePrint.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <algorithm>

namespace Components {

FieldTable UIGroupTagComponent::Fields() { return foundation::TableOf<&UIGroupTagComponent::Groups>(); }

bool UIGroupTagComponent::IsHaveGroupIndex(std::int32_t group) const {
    return std::ranges::any_of(Groups, [group](const UIGroupIdentifier& one) { return one == group; });
}

FieldTable UIBluePrint::Fields() {
    return foundation::TableOf<&UIBluePrint::UIActor, &UIBluePrint::Container, &UIBluePrint::UIType,
                               &UIBluePrint::AdditionalCanvasIdentifier, &UIBluePrint::Groups>();
}

}   // namespace Components
