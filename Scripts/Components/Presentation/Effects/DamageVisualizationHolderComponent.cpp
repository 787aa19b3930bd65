/*
 * Looks up how a damage number is shown: its colour by damage type and its icon by reaction. Both
 * searches are linear and take the first matching row, so a later duplicate has no effect.
 */
#include "Scripts/Components/Presentation/Effects/DamageVisualizationHolderComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

// Ties each reaction to its text name. A new enumerator needs a row here too, or it has no name.
template <> struct foundation::EnumNames<Components::DamageReactionType> {
    using enum Components::DamageReactionType;
    static constexpr std::pair<std::string_view, Components::DamageReactionType> names[] = {
        {"None", None}, {"Resistance", Resistance}, {"Weakness", Weakness}};
};

namespace Components {

FieldTable DamageVisualizationHolderComponent::DamageTypeVisualContainer::Fields() {
    return foundation::TableOf<&DamageTypeVisualContainer::Type, &DamageTypeVisualContainer::TextColor>();
}

FieldTable DamageVisualizationHolderComponent::DamageReactionContainer::Fields() {
    return foundation::TableOf<&DamageReactionContainer::ReactionType, &DamageReactionContainer::Icon>();
}

FieldTable DamageVisualizationHolderComponent::Fields() {
    return foundation::TableOf<&DamageVisualizationHolderComponent::DamageTypeVisuals,
                               &DamageVisualizationHolderComponent::DamageReactionVisuals>();
}

// The pointer leads into the vector's own row, so don't keep it across a change to
// DamageTypeVisuals, which may move or remove that row.
const Colour* DamageVisualizationHolderComponent::TryGetDamageTypeColor(std::int32_t damageType) const {
    const auto found = std::ranges::find(DamageTypeVisuals, damageType, &DamageTypeVisualContainer::Type);
    return found == DamageTypeVisuals.end() ? nullptr : &found->TextColor;
}

// Compares whole enum values, so None can have an icon too if a row lists it.
Sprite* DamageVisualizationHolderComponent::TryGetDamageReactionIcon(DamageReactionType reaction) const {
    const auto found = std::ranges::find(DamageReactionVisuals, reaction, &DamageReactionContainer::ReactionType);
    return found == DamageReactionVisuals.end() ? nullptr : found->Icon.get();
}

}   // namespace Components
