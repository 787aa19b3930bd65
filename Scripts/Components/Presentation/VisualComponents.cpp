#include "Scripts/Components/Presentation/VisualComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable VisualsHolderComponent::LevelToSprite::Fields() {
    static constexpr FieldRow rows[] = {Field<&LevelToSprite::Level>(), Field<&LevelToSprite::Sprite>()};
    return rows;
}

FieldTable VisualsHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&VisualsHolderComponent::levelToSprites>()};
    return rows;
}

const Sprite* VisualsHolderComponent::TryGetSpriteForLevel(int level) const {
    const auto found = std::ranges::find(levelToSprites, level, &LevelToSprite::Level);
    return found == levelToSprites.end() ? nullptr : found->Sprite.get();
}

}   // namespace Components
