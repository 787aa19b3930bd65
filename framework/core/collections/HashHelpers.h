// The capacities of hash containers, given as masks: each is one less than a power of two.
#pragma once

#include <cstdint>
#include <stdexcept>

namespace VOSKFramework::Core::HashHelpers {

// The first mask that isn't below the minimum. From `fourfoldFrom` up to 65535 they grow by four, elsewhere by two.
constexpr int FirstMask(std::int64_t minimum, int fourfoldFrom) {
    if (minimum > 1073741823) throw std::length_error("Capacity is too big");
    int mask = 3;
    while (mask < minimum) mask = mask >= fourfoldFrom && mask < 65535 ? mask * 4 + 3 : mask * 2 + 1;
    return mask;
}
constexpr int GetCapacity(std::int64_t minimum) { return FirstMask(minimum, 3); }
constexpr int GetCapacitySmall(std::int64_t minimum) { return FirstMask(minimum, 4095); }

// For a container that has outgrown its size.
inline constexpr std::int64_t biggestExpansion = 2146435069;
constexpr int ExpandCapacity(std::int64_t oldSize) {
    return 2 * oldSize > biggestExpansion ? biggestExpansion : GetCapacity(2 * oldSize);
}
constexpr int ExpandCapacitySmall(std::int64_t oldSize) {
    return 2 * oldSize > biggestExpansion ? biggestExpansion : GetCapacitySmall(2 * oldSize);
}

}   // namespace VOSKFramework::Core::HashHelpers
