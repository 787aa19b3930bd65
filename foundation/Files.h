// Reads and writes whole files. For everything else, use std::filesystem.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace foundation {

// Errors of reading and writing name the file.
std::string ReadFile(const std::filesystem::path& file);
// Writes a unique temporary file and renames it over the old one, whose mode it keeps. Readers, other writers and a
// power cut see either the old or the new content in full.
void WriteFile(const std::filesystem::path& file, std::string_view content);
// Removes the temporary files of writers that were killed. Call it while this process is not writing to the folder.
void RemoveAbandonedWrites(const std::filesystem::path& folder);

}   // namespace foundation
