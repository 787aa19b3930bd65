// What the UI manager knows of a window before it is shown. The files lie in assets/UIBluePrints/, whose name is also
// the label that they are loaded by.
#pragma once

#include "Scripts/Components/UI/WindowComponents.h"
#include "engine/assets/Assets.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Components {

class UIBluePrint final : public engine::AssetOf<UIBluePrint> {
public:
    static constexpr std::string_view folder = "UIBluePrints";
    static FieldTable Fields();

    foundation::Needed<Runhost::UIViewReference> UIActor;
    engine::AssetRef<Runhost::EntityContainer> Container;   // only for a window that is taken from the view pool
    foundation::Needed<UIIdentifier> UIType;
    Runhost::AdditionalCanvasIdentifier AdditionalCanvasIdentifier;   // the main canvas by default
    UIGroupTagComponent Groups;                                       // must match the window's container
};

}   // namespace Components
