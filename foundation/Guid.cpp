/*
 * Makes, prints and parses 128-bit ids, held as two 64-bit halves. Text and Parse mirror each
 * other: 32 hex digits in groups of 8-4-4-4-12, the first three groups from the high half. Text
 * writes small letters, and Parse takes both cases.
 */
#include "foundation/Guid.h"

#include "foundation/Random.h"

#include <cctype>
#include <cstdio>

namespace foundation {

Guid Guid::New() {
    Guid guid;
    guid.high = (Random::Bits() & ~0xF000ull) | 0x4000ull;                         // version 4: random
    // The top two bits become 10, so the fourth group starts with 8, 9, a or b.
    guid.low = (Random::Bits() & 0x3FFFFFFFFFFFFFFFull) | 0x8000000000000000ull;   // the usual variant
    return guid;
}

std::string Guid::Text() const {
    // 36 characters and the closing zero.
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-%04x-%04x-%012llx", static_cast<unsigned>(high >> 32),
                  static_cast<unsigned>(high >> 16 & 0xFFFF), static_cast<unsigned>(high & 0xFFFF),
                  static_cast<unsigned>(low >> 48), static_cast<unsigned long long>(low & 0xFFFFFFFFFFFFull));
    return text;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    if (text.size() != 36) return std::nullopt;
    std::uint64_t halves[2] = {};
    int digits = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (i == 8 || i == 13 || i == 18 || i == 23) {
            if (text[i] != '-') return std::nullopt;
            continue;
        }
        const auto c = static_cast<unsigned char>(text[i]);
        if (!std::isxdigit(c)) return std::nullopt;
        const auto digit = static_cast<std::uint64_t>(std::isdigit(c) ? c - '0' : std::tolower(c) - 'a' + 10);
        // Digits 0 to 15 fill the high half and 16 to 31 the low one; the fixed length and hyphens
        // leave exactly 32.
        std::uint64_t& half = halves[digits++ / 16];
        half = half << 4 | digit;
    }
    Guid guid;
    guid.high = halves[0];
    guid.low = halves[1];
    return guid;
}

}   // namespace foundation
