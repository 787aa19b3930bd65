// Marks for texts on the screen. What is inside is taken as it stands.
#pragma once

#include <string>

namespace Helpers {

inline std::string Bold(const std::string& text) { return "<b>" + text + "</b>"; }
inline std::string Italic(const std::string& text) { return "<i>" + text + "</i>"; }
inline std::string Color(const std::string& text, const std::string& color) {   // its name or #RRGGBB
    return "<color=" + color + ">" + text + "</color>";
}
inline std::string Size(const std::string& text, int size) {
    return "<size=" + std::to_string(size) + ">" + text + "</size>";
}
inline std::string NextLine(const std::string& text) { return text + "\n"; }

}   // namespace Helpers
