/*
 * Shortens a number for display by dividing it by the largest unit that fits and adding that
 * unit's letter.
 */
#include "Scripts/Components/UI/ValueConverter.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdint>
#include <iterator>
#include <limits>
#include <utility>

namespace Helpers {

namespace {

// Without a given precision, to_chars writes no trailing zero: 1.96 rounds to 2 and prints as "2",
// not "2.0".
std::string WithOneDecimalAtMost(double value) {
    char text[64];
    return {text, std::to_chars(text, std::end(text), std::round(value * 10) / 10, std::chars_format::fixed).ptr};
}

}   // namespace

std::string ValueConverter::FloatToRoundedString(float value) {
    // Largest first, because the first unit that fits is taken.
    static constexpr std::pair<float, char> units[] = {{1e12f, 'T'}, {1e9f, 'B'}, {1e6f, 'M'}, {1e3f, 'k'}};
    for (const auto& [size, letter] : units)
        if (value >= size) return WithOneDecimalAtMost(double{value} / size) + letter;
    constexpr auto lowest = static_cast<float>(std::numeric_limits<std::int32_t>::min());
    // Negative numbers and NaN fit no unit and end up here. Converting NaN or a value below the
    // int range would be undefined, hence the zero and the clamp.
    return std::to_string(std::isnan(value) ? 0 : static_cast<std::int32_t>(std::max(value, lowest)));
}

}   // namespace Helpers
