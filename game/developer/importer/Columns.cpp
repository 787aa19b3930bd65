#include "game/developer/importer/Columns.h"

#include <algorithm>
#include <cctype>
#include <sstream>

namespace Developer {

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

std::optional<double> ParseDouble(std::string_view cell) {
    std::string text(cell);
    std::ranges::replace(text, ',', '.');
    std::istringstream stream(text);
    stream.imbue(std::locale::classic());
    double value = 0;
    char rest = 0;
    if (!(stream >> value) || stream >> rest) return std::nullopt;
    return value;
}

std::vector<std::string_view> SplitAt(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    parts.push_back(text);
    return parts;
}

void FailCell(std::string_view cell, std::string_view type) {
    throw foundation::DataError("\"" + std::string(cell) + "\" can't be read as " + std::string(type));
}

void ReadCell(std::string_view cell, glm::vec3& value) {
    std::string numbers(cell);
    std::erase_if(numbers, [](char letter) { return letter == '(' || letter == ')'; });
    const auto parts = SplitAt(numbers, ',');
    if (parts.size() < 3) FailCell(cell, "three numbers");
    for (int axis = 0; axis < 3; ++axis) ReadCell(parts[static_cast<std::size_t>(axis)], value[axis]);
}

void ReadCell(std::string_view cell, Colour& value) {
    const auto colour = Colour::Parse(cell);
    if (!colour) FailCell(cell, "a colour like #RRGGBB");
    value = *colour;
}

}   // namespace Developer
