// The only random number generator, one for each thread. A seed makes a whole run of its thread repeatable.
#pragma once

#include <cstdint>
#include <random>

#include <glm/vec2.hpp>

namespace foundation {

class Random {
public:
    static void Seed(std::uint64_t seed);

    static std::uint64_t Bits();
    static int Range(int min, int max);         // from min up to max - 1; min when that is empty
    static float Range(float from, float to);   // both ends included, given in either order
    static glm::vec2 InsideUnitCircle();

    // For the standard algorithms.
    static std::mt19937_64& Generator();
};

}   // namespace foundation
