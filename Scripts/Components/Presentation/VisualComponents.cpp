/*
 * Describes the data fields of the visual components and picks a sprite by level.
 */
#include "Scripts/Components/Presentation/VisualComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable VisualsHolderComponent::LevelToSprite::Fields() {
    return foundation::TableOf<foundation::AtLeast<&LevelToSprite::Level, 0>, &LevelToSprite::Sprite>();
}

FieldTable VisualsHolderComponent::Fields() { return foundation::TableOf<&VisualsHolderComponent::levelToSprites>(); }

// Only an exact match counts: with sprites for levels 1 and 3, level 2 gives null, not the sprite
// of level 1. If a level is listed twice, the first entry wins.
const Sprite* VisualsHolderComponent::TryGetSpriteForLevel(int level) const {
    const auto found = std::ranges::find(levelToSprites, level, &LevelToSprite::Level);
    return found == levelToSprites.end() ? nullptr : found->Sprite.get();
}

FieldTable SortingOrderComponent::Fields() { return foundation::TableOf<&SortingOrderComponent::SortingOrder>(); }

}   // namespace Components
