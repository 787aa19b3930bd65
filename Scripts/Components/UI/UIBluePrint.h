// What the UI manager knows of a window before it is shown. The files lie in assets/UIBluePrints/, which is also the
// label that they are loaded by.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

class UIGroupTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool IsHaveGroupIndex(std::int32_t group) const;
    std::vector<UIGroupIdentifier> Groups;
};

class UIBluePrint final : public engine::AssetOf<UIBluePrint> {
public:
    static constexpr std::string_view folder = "UIBluePrints";
    static FieldTable Fields();

    foundation::Needed<Runhost::UIViewReference> UIActor;
    engine::AssetRef<Runhost::EntityContainer> Container;   // for a window that comes from the pool
    foundation::Needed<UIIdentifier> UIType;
    Runhost::AdditionalCanvasIdentifier AdditionalCanvasIdentifier;   // none: the main canvas
    UIGroupTagComponent Groups;
};

}   // namespace Components
