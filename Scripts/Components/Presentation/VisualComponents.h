#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// Something that must be seen to its end happens on its entity.
class VisualInProgressComponent final : public BaseComponent {};

// How a block or a weapon looks at each level.
class VisualsHolderComponent final : public BaseComponent {
public:
    struct LevelToSprite {
        static FieldTable Fields();
        int Level = 0;
        foundation::Needed<AssetRef<const engine::Sprite>> Sprite;
    };

    static FieldTable Fields();
    const Sprite* TryGetSpriteForLevel(int level) const;   // null for a level that isn't listed

private:
    std::vector<LevelToSprite> levelToSprites;
};

}   // namespace Components
