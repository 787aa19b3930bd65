/*
 * Advances unscaled and game time together once per frame, and takes the wall time from the system
 * or, when simulated, from the unscaled time.
 */
#include "foundation/Clock.h"

#include <chrono>
#include <cmath>

namespace foundation {

DateTime DateTime::Now() {
    // A negative start means the real clock. Started at 10000 ms, 2.5 unscaled seconds later it is
    // 12500.
    if (Clock::simulatedStart.unixMilliseconds >= 0)
        return {Clock::simulatedStart.unixMilliseconds +
                std::llround((Clock::current.unscaledTime - Clock::simulatedSince) * 1000)};
    return {std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch())
                .count()};
}

std::tm DateTime::Local() const {
    const std::time_t seconds = unixMilliseconds / 1000;
    std::tm local{};
    localtime_r(&seconds, &local);
    return local;
}

void Clock::NextFrame(float seconds) {
    current.unscaledDelta = seconds;
    // Holding wins over the scale, which is kept for afterwards.
    current.delta = current.isHeld ? 0 : seconds * current.scale;
    current.unscaledTime += current.unscaledDelta;
    current.time += current.delta;
    ++frame;
}

void Clock::SimulateWallClock(DateTime start) {
    simulatedStart = start;
    simulatedSince = current.unscaledTime;
}

}   // namespace foundation
