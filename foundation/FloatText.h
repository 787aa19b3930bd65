#pragma once

#include <charconv>
#include <iterator>
#include <string>

namespace foundation {

// The shortest text that reads back as the same float, whatever the locale.
inline std::string ShortestText(float value) {
    char text[32];
    return {text, std::to_chars(text, std::end(text), value).ptr};
}

}   // namespace foundation
