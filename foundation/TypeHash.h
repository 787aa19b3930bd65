// Every type and every named asset is known by a 32-bit hash of its name. Save records and designer data hold these
// numbers, so the formula is fixed: it works on UTF-16 code units and wraps at 32 bits.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>

namespace foundation {

namespace detail {

// Puts the code unit in both halves of a word; a unit of 0x8000 and above makes the word negative, which wrapping takes
// care of.
constexpr std::uint32_t Doubled(std::uint32_t unit) { return unit | unit << 16; }

// Calls visit(unit, index) for each UTF-16 code unit of a UTF-8 text and returns their number.
template <class Visit> constexpr std::uint32_t ForEachUnit(std::string_view text, Visit visit) {
    std::uint32_t count = 0;
    for (std::size_t i = 0; i < text.size();) {
        const auto lead = static_cast<unsigned char>(text[i]);
        const std::size_t length = lead < 0x80 ? 1 : lead < 0xE0 ? 2 : lead < 0xF0 ? 3 : 4;
        std::uint32_t code = length == 1 ? lead : lead & (0x7Fu >> length);
        for (std::size_t j = 1; j < length && i + j < text.size(); ++j)
            code = code << 6 | (static_cast<unsigned char>(text[i + j]) & 0x3Fu);
        i += length;
        if (code < 0x10000) {
            visit(code, count++);
        } else {
            visit(0xD800 + ((code - 0x10000) >> 10), count++);
            visit(0xDC00 + ((code - 0x10000) & 0x3FF), count++);
        }
    }
    return count;
}

}   // namespace detail

constexpr std::int32_t HashOfName(std::string_view name) {
    if (name.empty()) return 0;
    std::uint32_t code = 0, first = 0, last = 0;
    const std::uint32_t count = detail::ForEachUnit(name, [&](std::uint32_t unit, std::uint32_t i) {
        const std::uint32_t doubled = detail::Doubled(unit);
        if (i == 0) first = doubled;
        last = doubled;
        code += ((doubled * i * i) ^ 0x99AA03u) + doubled * i + i * 101161u + 303483u;
    });
    return static_cast<std::int32_t>(code + count + first + last);
}

// The type's name as the compiler spells it, with its namespace.
template <class T> consteval std::string_view FullTypeName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name.remove_prefix(name.find("T = ") + 4);
    return name.substr(0, name.find_first_of(";]"));
}

// The type's own name without its namespace.
template <class T> consteval std::string_view TypeName() {
    const std::string_view name = FullTypeName<T>();
    const auto scope = name.substr(0, name.find('<')).rfind("::");
    return scope == name.npos ? name : name.substr(scope + 2);
}

template <class T> inline constexpr std::int32_t typeHash = HashOfName(TypeName<T>());

}   // namespace foundation
