// Behaviours that switch the look of a button or an icon by visual style: Active, NotActive, MaxLevel and so on.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

class VisualStyleSetterBase : public Behaviour {
public:
    // Applies the first style with this id. An id that the view has no style for changes nothing.
    virtual void SetVisualStyle(std::int32_t id) = 0;
};

struct ButtonVisualStyleContainer {
    static FieldTable Fields();
    VisualStyleIdentifier Id;
    AssetRef<Sprite> CurrencyIcon;
    AssetRef<TextMaterial> PriceTextMaterial;
    Colour TextColor;
    AssetRef<Sprite> ButtonSprite;
};

// The look of a button with a price. A view may lack any of the three parts.
class ButtonVisualMonoComponent final : public BehaviourOf<ButtonVisualMonoComponent, VisualStyleSetterBase> {
public:
    static FieldTable Fields();
    void SetVisualStyle(std::int32_t id) override;

private:
    std::vector<ButtonVisualStyleContainer> visualStyles;
    Link<Text> priceText;
    Link<Image> buttonImage, currencyIcon;
};

struct IconVisualStyleContainer {
    static FieldTable Fields();
    VisualStyleIdentifier Id;
    bool UseColor = false;
    Colour IconColor;
    bool UseSprite = false;
    AssetRef<Sprite> IconSprite;
};

class IconVisualMonoComponent final : public BehaviourOf<IconVisualMonoComponent, VisualStyleSetterBase> {
public:
    static FieldTable Fields();
    void SetVisualStyle(std::int32_t id) override;

private:
    std::vector<IconVisualStyleContainer> visualStyles;
    foundation::Needed<Link<Image>> iconImage;
};

}   // namespace Components
