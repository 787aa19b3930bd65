/*
 * Turns colours into hexadecimal text and back, with the red byte first. Parse is strict and
 * reports bad text as nullopt, which the codec's Read turns into a failure that quotes the text.
 */
#include "engine/render/Colour.h"
#include "foundation/Fields.h"

#include <charconv>
#include <cmath>
#include <cstdio>

namespace engine {

std::optional<Colour> Colour::Parse(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return std::nullopt;
    std::uint32_t bits = 0;
    // Parsing stops at the first character that isn't a hexadecimal digit, so the end is compared
    // too; otherwise "#12345G" would pass as a shorter number.
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), bits, 16);
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    // Makes room for a full alpha, so that both lengths are taken apart alike: "#FFC83A" becomes
    // FFC83AFF.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    const auto part = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    return Colour{part(24), part(16), part(8), part(0)};
}

std::string Colour::Text() const {
    const auto byte = [](float part) { return static_cast<unsigned>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255)); };
    // Room for the longest text: the sign, eight digits and the closing zero.
    char text[10];
    std::snprintf(text, sizeof text, a == 1 ? "#%02X%02X%02X" : "#%02X%02X%02X%02X", byte(r), byte(g), byte(b),
                  byte(a));
    return text;
}

}   // namespace engine

void foundation::ValueCodec<engine::Colour>::Read(const Json& json, engine::Colour& value, const Where& where) {
    const std::string text = detail::ReadText(json, where);
    const auto parsed = engine::Colour::Parse(text);
    if (!parsed) where.Fail("must be a colour such as \"#FFC83A\" or \"#FFC83A80\", not \"" + text + "\"");
    value = *parsed;
}
