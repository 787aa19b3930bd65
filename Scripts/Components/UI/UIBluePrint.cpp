#include "Scripts/Components/UI/UIBluePrint.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/EntityContainer.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable UIGroupTagComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&UIGroupTagComponent::Groups>()};
    return rows;
}

bool UIGroupTagComponent::IsHaveGroupIndex(std::int32_t group) const {
    return std::ranges::any_of(Groups, [group](const UIGroupIdentifier& one) { return one == group; });
}

FieldTable UIBluePrint::Fields() {
    static constexpr FieldRow rows[] = {
        Field<&UIBluePrint::UIActor>(), Field<&UIBluePrint::Container>(), Field<&UIBluePrint::UIType>(),
        Field<&UIBluePrint::AdditionalCanvasIdentifier>(), Field<&UIBluePrint::Groups>()};
    return rows;
}

}   // namespace Components
