#pragma once

#include "Scripts/Commands/Animation.h"
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <set>
#include <vector>

namespace Components {

/// [Visual, VisualQueue] Present while the entity plays an animation that must not be cut short.
class VisualInProgressComponent final : public BaseComponent {
public:
    std::set<Commands::VisualActionCommand> CurrentActionInProgress;
};

/// [Visual, Holder] The sprite of a block or a weapon at each level, read by VisualSystem.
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

/// [Visual, Layer] The drawing order of a unit, which its view and its death effect take over.
class SortingOrderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int SortingOrder = 0;
};

}   // namespace Components
