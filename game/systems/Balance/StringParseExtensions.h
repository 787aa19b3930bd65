// The cells of a balance sheet as values. They read alike on every device, whatever its language.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace Systems::StringParseExtensions {

// Numbers may have blanks around them and a sign. A float may have a decimal comma, and must be finite.
std::optional<int> TryParseToInt(std::string_view text);
std::optional<float> TryParseToFloat(std::string_view text);

// The id of a name, taken exactly as it is written.
std::optional<std::int32_t> TryParseToIndex(std::string_view text);

}   // namespace Systems::StringParseExtensions
