// Reads and writes whole files. For everything else, use std::filesystem.
#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace foundation {

// Errors of reading and writing name the file. Of a file that can be read only in part, nothing is returned.
std::string ReadFile(const std::filesystem::path& file);
// Writes a unique temporary file and renames it over the old one, whose mode it keeps. Readers, other writers and a
// power cut see either the old or the new content in full. A link stays, and the file that it leads to is written.
void WriteFile(const std::filesystem::path& fileOrLink, std::string_view content);
// The file that a link leads to, which need not exist, or the file itself if it is no link.
std::filesystem::path FollowLinks(const std::filesystem::path& file);
// Removes the temporary files of writers that were killed, in the folder and beside the files that its links lead to.
// Call it while this process is not writing there.
void RemoveAbandonedWrites(const std::filesystem::path& folder);

// While it lives, nobody else gets a lock on the folder. It is no file: the system holds it, and lets go of it when the
// process ends in any way. A folder that can't be locked stays open to all.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    bool IsHeldByAnother() const { return isHeldByAnother; }

private:
    const int descriptor;
    const bool isHeldByAnother;
};

}   // namespace foundation
