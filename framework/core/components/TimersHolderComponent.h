// Countdown timers of one entity, by an identifier. TimersGlobalSystem counts them down in game time.
#pragma once

#include "framework/core/Component.h"

#include <cstdint>
#include <unordered_map>

namespace Components {

/// [VOSK, Timers] The countdowns of an entity by identifier; TimersGlobalSystem advances them in game time.
class TimersHolderComponent final : public BaseComponent {
public:
    void AddTimer(std::int32_t id, float seconds) { timers[id] = seconds; }   // starts it anew when there is one
    void RemoveTimer(std::int32_t id) { timers.erase(id); }
    bool IsContainsTimer(std::int32_t id) const { return timers.contains(id); }

    // A timer ends when its time has run below 0.
    void UpdateTimer(std::int32_t id, float elapsed);
    void UpdateAllTimers(float elapsed);

private:
    std::unordered_map<std::int32_t, float> timers;
};

}   // namespace Components
