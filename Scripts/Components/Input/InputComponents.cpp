/*
 * Links the numbers that input commands carry to the actions of an input asset. CheckFields
 * demands an entry in inputActionSettings for each action of the asset's first map. A lookup by
 * number finds the entry first, then searches the asset by the entry's name.
 */
#include "Scripts/Components/Input/InputComponents.h"

#include "engine/input/InputActions.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable InputActionSettings::Fields() {
    return foundation::TableOf<&InputActionSettings::ActionName, &InputActionSettings::Identifier>();
}

FieldTable InputActionsComponent::Fields() {
    return foundation::TableOf<&InputActionsComponent::actions, &InputActionsComponent::inputActionSettings>();
}

void InputActionsComponent::CheckFields(const foundation::Where& where) const {
    // The next line dereferences actions, so this check must come first and relies on Fail not
    // returning.
    if (!actions) where.Fail("needs \"actions\"");
    const std::string file = "input/" + actions->Name() + ".json";
    if (actions->maps.empty()) where.Fail("names " + file + ", which has no map");
    for (const InputAction& action : actions->maps.front().actions)
        if (std::ranges::count(inputActionSettings, action.Name(), &InputActionSettings::ActionName) == 0)
            where.Fail("has no identifier for the action \"" + action.Name() + "\" of " + file);
}

InputAction* InputActionsComponent::TryGetInputAction(std::string_view name) const {
    return actions ? actions->Find(name) : nullptr;
}

InputAction* InputActionsComponent::TryGetInputAction(std::int32_t identifier) const {
    const auto found =
        std::ranges::find(inputActionSettings, identifier, [](const auto& settings) { return settings.Identifier.Id; });
    // Null can come from either step: no entry has the identifier, or the name finds no action.
    return found == inputActionSettings.end() ? nullptr : TryGetInputAction(found->ActionName);
}

}   // namespace Components
