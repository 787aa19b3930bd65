/*
 * Compares two behaviours for sorting; the instance id separates objects that share a place, so
 * that their behaviours do not mix.
 */
#include "engine/scene/CallOrder.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <utility>

namespace engine {

bool IsCalledEarlier(const Behaviour* a, const Behaviour* b) {
    if (a->ExecutionOrder() != b->ExecutionOrder()) return a->ExecutionOrder() < b->ExecutionOrder();
    const SceneObject &first = a->Object(), &second = b->Object();
    if (&first != &second)   // a destroyed object may have the place of a living one
        return std::pair(first.Place(), first.InstanceId()) < std::pair(second.Place(), second.InstanceId());
    const auto& behaviours = first.Behaviours();
    const auto placeOf = [&](const Behaviour* one) {
        return std::ranges::find(behaviours, one, &std::unique_ptr<Behaviour>::get);
    };
    // Both iterators belong to the same list, so the behaviour nearer its front is called first.
    return placeOf(a) < placeOf(b);
}

}   // namespace engine
