/*
 * Converts the text of a cell to a number or a name's id, and gives nullopt for what it can't
 * read. Numbers go through from_chars, which ignores the locale.
 */
#include "game/systems/Balance/StringParseExtensions.h"

#include "foundation/TypeHash.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <string>

namespace Systems::StringParseExtensions {

namespace {

template <class Number> std::optional<Number> Parse(std::string_view text) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    // For a blank cell, npos + 1 wraps to 0 and leaves an empty text, which from_chars refuses.
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    // "+5" reads as 5, while "+-5" keeps its plus and is refused.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);   // from_chars takes no plus

    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be used up: "12a" is refused, as is a number out of range.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}   // namespace

std::optional<int> TryParseToInt(std::string_view text) { return Parse<int>(text); }

std::optional<float> TryParseToFloat(std::string_view text) {
    std::string withPoints(text);
    // "1,5" reads as 1.5, but "1,234.5" gets two points and is refused.
    std::ranges::replace(withPoints, ',', '.');
    const std::optional number = Parse<float>(withPoints);
    // from_chars also accepts "inf" and "nan".
    return number && std::isfinite(*number) ? number : std::nullopt;
}

std::optional<std::int32_t> TryParseToIndex(std::string_view text) {
    if (text.empty()) return std::nullopt;
    return foundation::HashOfName(text);
}

}   // namespace Systems::StringParseExtensions
