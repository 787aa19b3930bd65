#pragma once

#include <cstdint>
#include <sstream>
#include <string>
#include <vector>

// Bytes from their hexadecimal form: Hex("92 C0 C3").
inline std::vector<std::uint8_t> Hex(const std::string& text) {
    std::vector<std::uint8_t> bytes;
    std::istringstream digits(text);
    for (unsigned byte = 0; digits >> std::hex >> byte;) bytes.push_back(static_cast<std::uint8_t>(byte));
    return bytes;
}
