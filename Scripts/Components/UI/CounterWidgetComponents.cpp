/*
 * Binds the settings of counter widgets and answers two lookups by counter: the widget that shows
 * it, and the markup for it in a text. Both searches take the first match.
 */
#include "Scripts/Components/UI/CounterWidgetComponents.h"

#include "foundation/Fields.h"
#include "framework/core/World.h"

namespace Components {

FieldTable CounterUITagComponent::Fields() {
    return foundation::TableOf<&CounterUITagComponent::CounterIdentifierContainer>();
}

// The pointer refers to an entity of the world, so look the widget up again when needed instead of
// keeping it.
Entity* FindCounterWidget(Core::World& world, std::int32_t counterId) {
    EntitiesFilter& widgets = world.GetFilter<CounterUITagComponent>();
    widgets.ForceUpdateFilter();   // a widget of this frame has read its counter already, and must miss no change
    for (Entity& widget : widgets)
        if (widget.GetComponent<CounterUITagComponent>()->CounterIdentifierContainer == counterId) return &widget;
    return nullptr;
}

FieldTable TextPostfixComponent::Fields() { return foundation::TableOf<&TextPostfixComponent::postfix>(); }

// With the defaults in the header, the icon jumps to 1.5 times its size and shrinks to 1 within
// half a second.
FieldTable ScaleConfigComponent::Fields() {
    return foundation::TableOf<&ScaleConfigComponent::startScale, &ScaleConfigComponent::duration,
                               &ScaleConfigComponent::targetScale>();
}

FieldTable ResourceInTextTag::Fields() {
    return foundation::TableOf<&ResourceInTextTag::ResourceCounter, &ResourceInTextTag::TextTag>();
}

FieldTable ResourceInTextTagProviderComponent::Fields() {
    return foundation::TableOf<&ResourceInTextTagProviderComponent::resourceInTextTags>();
}

// The view points into the stored string and copies nothing, so it must not be used after the
// component is gone.
std::string_view ResourceInTextTagProviderComponent::GetResourceInTextTag(std::int32_t counterId) const {
    for (const ResourceInTextTag& tag : resourceInTextTags)
        if (tag.ResourceCounter == counterId) return tag.TextTag;
    return {};
}

}   // namespace Components
