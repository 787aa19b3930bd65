#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Components {

/// [Animation, Enemy] Pairs each attack emitter of an enemy with its attack animation. The enemy's attack system picks
/// the next animation by emitter, and finds the emitter when that animation sends its event.
class AttackEmittersMapComponent final : public BaseComponent {
public:
    struct EmitterToAnimationId {
        static FieldTable Fields();
        int EmitterOrder = 0;
        AnimationIdentifier AnimationId;
    };

    static FieldTable Fields();
    int Count() const { return static_cast<int>(map.size()); }
    std::optional<std::int32_t> TryGetAnimationIdByEmitterOrder(int order) const;
    std::optional<int> TryGetEmitterOrderByAnimationId(std::int32_t animationId) const;

private:
    std::vector<EmitterToAnimationId> map;
};

}   // namespace Components
