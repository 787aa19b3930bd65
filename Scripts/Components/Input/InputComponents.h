#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/ICheckFields.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {
class InputAction;
class InputActions;
}   // namespace engine

namespace Components {

/// [Input, Tag] Its entity receives the input commands of Scripts/Commands/Input.h.
class InputListenerTagComponent final : public BaseComponent {};

struct InputActionSettings {
    static FieldTable Fields();
    std::string ActionName;
    InputIdentifier Identifier;
};

/// [Input] The player's input actions, and the identifier that input commands carry for each.
class InputActionsComponent final : public BaseComponent, public IWorldSingleComponent, public Runhost::ICheckFields {
public:
    static FieldTable Fields();
    void CheckFields(const foundation::Where& where) const override;

    // Both return null for an unknown action.
    InputAction* TryGetInputAction(std::string_view name) const;
    InputAction* TryGetInputAction(std::int32_t identifier) const;

    AssetRef<engine::InputActions> actions;
    std::vector<Components::InputActionSettings> inputActionSettings;
};

}   // namespace Components
