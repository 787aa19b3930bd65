#pragma once

#include "foundation/Clock.h"

namespace Systems {

// Reports the end of each interval, at most once a frame: the excess time of a long frame is dropped.
class Ticker {
public:
    void Restart() { elapsed = 0; }
    bool Tick(float interval) {
        elapsed += foundation::Clock::DeltaTime();
        if (elapsed < interval) return false;
        elapsed = 0;
        return true;
    }

private:
    float elapsed = 0;   // seconds
};

}   // namespace Systems
