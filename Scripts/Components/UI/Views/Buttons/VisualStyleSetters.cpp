/*
 * Looks up a style by id in the view's own list and copies its values onto the parts of the view.
 * Both setters share the lookup and return early when it finds nothing, so the previous look
 * remains.
 */
#include "Scripts/Components/UI/Views/Buttons/VisualStyleSetters.h"

#include "foundation/Fields.h"

namespace Components {

namespace {

// Works for any style type with an Id. The result points into the vector, so it must not be kept
// beyond a change to the list.
template <class Style> const Style* FindStyle(const std::vector<Style>& styles, std::int32_t id) {
    for (const Style& style : styles)
        if (style.Id == id) return &style;
    return nullptr;
}

}   // namespace

FieldTable ButtonVisualStyleContainer::Fields() {
    using Self = ButtonVisualStyleContainer;
    return foundation::TableOf<&Self::Id, &Self::CurrencyIcon, &Self::PriceTextMaterial, &Self::TextColor,
                               &Self::ButtonSprite>();
}

FieldTable ButtonVisualMonoComponent::Fields() {
    using Self = ButtonVisualMonoComponent;
    return foundation::TableOf<&Self::visualStyles, &Self::priceText, &Self::buttonImage, &Self::currencyIcon>();
}

// Each part that exists is overwritten in full, so nothing of the previous style is left on it.
void ButtonVisualMonoComponent::SetVisualStyle(std::int32_t id) {
    const ButtonVisualStyleContainer* const style = FindStyle(visualStyles, id);
    if (!style) return;
    if (priceText) {
        priceText->material = style->PriceTextMaterial;
        priceText->colour = style->TextColor;
    }
    if (currencyIcon) currencyIcon->SetSprite(style->CurrencyIcon.get());
    if (buttonImage) buttonImage->SetSprite(style->ButtonSprite.get());
}

FieldTable IconVisualStyleContainer::Fields() {
    using Self = IconVisualStyleContainer;
    return foundation::TableOf<&Self::Id, &Self::UseColor, &Self::IconColor, &Self::UseSprite, &Self::IconSprite>();
}

FieldTable IconVisualMonoComponent::Fields() {
    return foundation::TableOf<&IconVisualMonoComponent::visualStyles, &IconVisualMonoComponent::iconImage>();
}

void IconVisualMonoComponent::SetVisualStyle(std::int32_t id) {
    const IconVisualStyleContainer* const style = FindStyle(visualStyles, id);
    if (!style) return;
    // A style may set the colour, the sprite, both or neither. Whatever it does not set stays as
    // the previous style left it, so the order in which styles are applied can matter.
    if (style->UseColor) iconImage->colour = style->IconColor;
    if (style->UseSprite) iconImage->SetSprite(style->IconSprite.get());
}

}   // namespace Components
