/*
 * Searches one list of pairs in both directions, from emitter to animation and back. Each lookup
 * is linear, takes the first match and gives nullopt when there is none.
 */
#include "Scripts/Components/Presentation/Effects/AttackEmittersMapComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable AttackEmittersMapComponent::EmitterToAnimationId::Fields() {
    return foundation::TableOf<foundation::AtLeast<&EmitterToAnimationId::EmitterOrder, 0>,
                               &EmitterToAnimationId::AnimationId>();
}

FieldTable AttackEmittersMapComponent::Fields() { return foundation::TableOf<&AttackEmittersMapComponent::map>(); }

std::optional<std::int32_t> AttackEmittersMapComponent::TryGetAnimationIdByEmitterOrder(int order) const {
    const auto found = std::ranges::find(map, order, &EmitterToAnimationId::EmitterOrder);
    return found == map.end() ? std::nullopt : std::optional(found->AnimationId.Id);
}

// Where emitters share an animation, the first row wins: with (0, 11) and (1, 11), emitter 1 gives
// animation 11, but animation 11 gives emitter 0.
std::optional<int> AttackEmittersMapComponent::TryGetEmitterOrderByAnimationId(std::int32_t animationId) const {
    const auto found = std::ranges::find(map, animationId, &EmitterToAnimationId::AnimationId);
    return found == map.end() ? std::nullopt : std::optional(found->EmitterOrder);
}

}   // namespace Components
