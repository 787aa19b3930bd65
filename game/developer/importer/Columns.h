// How a sheet's cells become members of a row type. The type lists its columns under their headers:
//
//     static auto Columns() { return std::tuple{Column{"Lv", &BoxUpgrade::Lv}, Column{"Box_HP", &BoxUpgrade::Box_HP}};
//     }
#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Colour.h"
#include "game/developer/Names.h"
#include "game/systems/Balance/StringParseExtensions.h"

#include <optional>
#include <string>
#include <tuple>
#include <vector>

#include <glm/vec3.hpp>

namespace Developer {

template <class Row, class Value> struct Column {
    std::string_view header;
    Value Row::* member;
};

// Calls `visit` with the pointer to the member of that header. Returns false if the type has none.
template <class Row> bool VisitColumn(std::string_view header, auto visit) {
    return std::apply(
        [&](auto... columns) { return ((columns.header == header && (visit(columns.member), true)) || ...); },
        Row::Columns());
}

bool EqualsIgnoringCase(std::string_view a, std::string_view b);
std::optional<double> ParseDouble(std::string_view cell);
std::vector<std::string_view> SplitAt(std::string_view text, char separator);
[[noreturn]] void FailCell(std::string_view cell, std::string_view type);

// The lenient way to read a cell: any letter case, a decimal comma, an enumeration's number. A cell that can't be read
// gives no value, and so does a type that is no text, number, truth value or enumeration.
template <class T> std::optional<T> Parse(std::string_view cell) {
    if constexpr (std::is_same_v<T, std::string>) {
        return std::string(cell);
    } else if constexpr (std::is_same_v<T, int>) {
        return Systems::StringParseExtensions::TryParseToInt(cell);
    } else if constexpr (std::is_same_v<T, float>) {
        return Systems::StringParseExtensions::TryParseToFloat(cell);
    } else if constexpr (std::is_same_v<T, double>) {
        return ParseDouble(cell);
    } else if constexpr (std::is_same_v<T, bool>) {
        if (EqualsIgnoringCase(cell, "true")) return true;
        if (EqualsIgnoringCase(cell, "false")) return false;
    } else if constexpr (std::is_enum_v<T>) {
        for (const auto& [name, value] : foundation::EnumNames<T>::names)
            if (EqualsIgnoringCase(name, cell) || Parse<int>(cell) == static_cast<int>(value)) return value;
    }
    return std::nullopt;
}

// The strict way to read a cell: one that can't be read throws. It also knows vectors, colours, assets and lists.
inline constexpr char Determiner = ';';   // between the elements of a list

template <class T> void ReadCell(std::string_view cell, T& value) {
    if constexpr (std::is_enum_v<T>) {
        for (const auto& [name, meaning] : foundation::EnumNames<T>::names) {
            if (name != cell) continue;
            value = meaning;
            return;
        }
    } else if (const std::optional<T> parsed = Parse<T>(cell)) {
        value = *parsed;
        return;
    }
    FailCell(cell, foundation::TypeName<T>());
}

void ReadCell(std::string_view cell, glm::vec3& value);   // "(1, 2, 3)"
void ReadCell(std::string_view cell, Colour& value);

// An unknown name gives an empty reference.
template <class T> void ReadCell(std::string_view cell, AssetRef<T>& value) {
    value = Assets::Current().Exists(T::folder, cell) ? &Assets::Current().Load<T>(cell) : nullptr;
}

// An empty element is an error among numbers and enumerations, and is skipped among texts and assets.
template <class T> void ReadCell(std::string_view cell, std::vector<T>& list) {
    list.clear();
    for (const std::string_view part : SplitAt(cell, Determiner))
        if (!part.empty() || std::is_scalar_v<T>) ReadCell(part, list.emplace_back());
}

}   // namespace Developer
