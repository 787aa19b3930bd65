/*
 * Draws its numbers from one generator for each thread, which starts from the system's random
 * device until Seed restarts it.
 */
#include "foundation/Random.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace foundation {

std::mt19937_64& Random::Generator() {
    thread_local std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

void Random::Seed(std::uint64_t seed) { Generator().seed(seed); }

std::uint64_t Random::Bits() { return Generator()(); }

int Random::Range(int min, int max) {
    return max <= min ? min : std::uniform_int_distribution<int>(min, max - 1)(Generator());
}

float Random::Range(float from, float to) {
    // 24 random bits divided by 2^24 - 1, so that both 0 and 1 can come up.
    const float share = static_cast<float>(Bits() >> 40) / static_cast<float>((1 << 24) - 1);
    return std::clamp(std::lerp(from, to, share), std::min(from, to), std::max(from, to));
}

glm::vec2 Random::InsideUnitCircle() {
    const float angle = Range(0.0f, 2 * std::numbers::pi_v<float>);
    // Area grows with the square of the radius, so without the root the points would crowd at the
    // centre.
    const float radius = std::sqrt(Range(0.0f, 1.0f));
    return {radius * std::cos(angle), radius * std::sin(angle)};
}

}   // namespace foundation
