/*
 * Turns the text of a sheet's cells into numbers, colours and vectors. ParseDouble and the colour
 * parser return no value for text they can't read, while the ReadCell overloads end in FailCell,
 * which throws. SplitAt serves both the vectors here and the lists in the header, and its parts
 * are views into the text it was given.
 */
#include "game/developer/importer/Columns.h"

#include <algorithm>
#include <cctype>
#include <sstream>

namespace Developer {

namespace {

constexpr std::pair<std::string_view, std::string_view> colourNames[] = {
    {"aqua", "#00FFFF"},    {"black", "#000000"},    {"blue", "#0000FF"},      {"brown", "#A52A2A"},
    {"cyan", "#00FFFF"},    {"darkblue", "#00008B"}, {"fuchsia", "#FF00FF"},   {"gray", "#808080"},
    {"green", "#008000"},   {"grey", "#808080"},     {"lightblue", "#ADD8E6"}, {"lime", "#00FF00"},
    {"magenta", "#FF00FF"}, {"maroon", "#800000"},   {"navy", "#000080"},      {"olive", "#808000"},
    {"orange", "#FFA500"},  {"purple", "#800080"},   {"red", "#FF0000"},       {"silver", "#C0C0C0"},
    {"teal", "#008080"},    {"white", "#FFFFFF"},    {"yellow", "#FFFF00"}};

// A colour as HTML writes it: by its name, in full, or with one digit for each part, as in "#F00".
std::optional<Colour> ParseHtmlColour(std::string_view text) {
    for (const auto& [name, value] : colourNames)
        if (EqualsIgnoringCase(name, text)) return Colour::Parse(value);
    // Up to four digits count as the short form, so "#F00" becomes "#FF0000".
    if (!text.starts_with('#') || text.size() > 5) return Colour::Parse(text);
    std::string full = "#";
    for (const char digit : text.substr(1)) full.append(2, digit);
    return Colour::Parse(full);
}

}   // namespace

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    // tolower is undefined for most negative values, which a plain char may hold, hence the
    // unsigned parameter.
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    return std::ranges::equal(a, b, {}, lower, lower);
}

std::optional<double> ParseDouble(std::string_view cell) {
    std::string text(cell);
    // Every comma becomes a decimal point: "1,5" gives 1.5, but "1,234.5" turns into "1.234.5" and
    // is refused below.
    std::ranges::replace(text, ',', '.');
    std::istringstream stream(text);
    // Keeps the point as the decimal sign whatever the global locale is.
    stream.imbue(std::locale::classic());
    double value = 0;
    char rest = 0;
    // Reading one more character refuses trailing text, as in "1.5 kg", but skips trailing blanks.
    if (!(stream >> value) || stream >> rest) return std::nullopt;
    return value;
}

std::vector<std::string_view> SplitAt(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
        parts.push_back(text.substr(0, end));
    // The rest counts even when empty: "a;" split at ';' gives "a" and "", and an empty text gives
    // one empty part.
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
    const auto colour = ParseHtmlColour(cell);
    if (!colour) FailCell(cell, "a colour like #RRGGBB or red");
    value = *colour;
}

}   // namespace Developer
