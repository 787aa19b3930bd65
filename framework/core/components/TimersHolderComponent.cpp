/*
 * Counts timers down and drops those that fall below 0; one at exactly 0 stays.
 */
#include "framework/core/components/TimersHolderComponent.h"

namespace Components {

void TimersHolderComponent::UpdateTimer(std::int32_t id, float elapsed) {
    // An unknown id makes at() throw std::out_of_range.
    if ((timers.at(id) -= elapsed) < 0) RemoveTimer(id);
}

void TimersHolderComponent::UpdateAllTimers(float elapsed) {
    // Erasing inside this loop would invalidate its iterator.
    for (auto& [id, left] : timers) left -= elapsed;
    std::erase_if(timers, [](const auto& timer) { return timer.second < 0; });
}

}   // namespace Components
