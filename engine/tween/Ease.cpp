/*
 * Computes each ease directly from the share; the Out forms are their In forms run from the end, 1
 * - In(1 - share).
 */
#include "engine/tween/Ease.h"

#include <cmath>
#include <numbers>

namespace engine {

float Eased(Ease ease, float share) {
    constexpr float overshoot = 1.70158f;   // overshoots by a tenth of the distance
    const float rest = 1 - share;
    switch (ease) {
        case Ease::Linear:
            return share;
        case Ease::InQuad:
            return share * share;
        case Ease::OutQuad:
            return 1 - rest * rest;
        case Ease::InOutSine:
            return 0.5f - 0.5f * std::cos(share * std::numbers::pi_v<float>);
        case Ease::InBack:
            // At 0.5 this is 0.25 * (1.35 - 1.70), about -0.09: it backs off before it advances.
            return share * share * ((overshoot + 1) * share - overshoot);
        case Ease::OutBack:
            return 1 - rest * rest * ((overshoot + 1) * rest - overshoot);
    }
    return share;
}

}   // namespace engine
