#pragma once

#include "foundation/Clock.h"

namespace Systems {

// Says when an interval is over, once a frame at most: what a long frame has too much is dropped.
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
