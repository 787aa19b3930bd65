#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Colour.h"
#include "engine/render/Sprite.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

enum class DamageReactionType { None, Resistance, Weakness };

/// [Damage, Visual, Holder] The colour of a damage number for each damage type, and the icon beside it for each
/// reaction.
class DamageVisualizationHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    struct DamageTypeVisualContainer {
        static FieldTable Fields();
        DamageIdentifier Type;
        Colour TextColor;
    };
    struct DamageReactionContainer {
        static FieldTable Fields();
        DamageReactionType ReactionType = DamageReactionType::None;
        foundation::Needed<AssetRef<Sprite>> Icon;
    };

    static FieldTable Fields();
    const Colour* TryGetDamageTypeColor(std::int32_t damageType) const;    // null for an unlisted type: draw it white
    Sprite* TryGetDamageReactionIcon(DamageReactionType reaction) const;   // null for an unlisted reaction

    std::vector<DamageTypeVisualContainer> DamageTypeVisuals;
    std::vector<DamageReactionContainer> DamageReactionVisuals;
};

}   // namespace Components
