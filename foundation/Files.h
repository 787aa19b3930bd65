// Files as a whole. Whatever else is asked of files, std::filesystem has.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace foundation {

// Both name the file in their errors.
std::string ReadFile(const std::filesystem::path& file);
// Written beside the old one, flushed and renamed over it: a power cut leaves either the old or the new one whole.
void WriteFile(const std::filesystem::path& file, std::string_view content);

}   // namespace foundation
