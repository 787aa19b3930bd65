// Reads and writes whole files. For everything else, use std::filesystem.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace foundation {

// Errors of both functions name the file.
std::string ReadFile(const std::filesystem::path& file);
// Writes a unique temporary file and renames it over the old one, whose mode it keeps. Readers, other writers and a
// power cut see either the old or the new content in full.
void WriteFile(const std::filesystem::path& file, std::string_view content);

}   // namespace foundation
