#include "Scripts/Components/Input/InputComponents.h"

#include "engine/input/InputActions.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable InputActionSettings::Fields() {
    static constexpr FieldRow rows[] = {Field<&InputActionSettings::ActionName>(),
                                        Field<&InputActionSettings::Identifier>()};
    return rows;
}

FieldTable InputActionsComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&InputActionsComponent::actions>(),
                                        Field<&InputActionsComponent::inputActionSettings>()};
    return rows;
}

InputAction* InputActionsComponent::TryGetInputAction(std::string_view name) const {
    return actions ? actions->Find(name) : nullptr;
}

InputAction* InputActionsComponent::TryGetInputAction(std::int32_t identifier) const {
    const auto found =
        std::ranges::find(inputActionSettings, identifier, [](const auto& settings) { return settings.Identifier.Id; });
    return found == inputActionSettings.end() ? nullptr : TryGetInputAction(found->ActionName);
}

}   // namespace Components
