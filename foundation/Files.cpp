#include "foundation/Files.h"

#include <fcntl.h>
#include <unistd.h>
#include <cerrno>
#include <fstream>
#include <iterator>
#include <system_error>

namespace foundation {

namespace {

void Check(bool isDone, const std::filesystem::path& file) {
    if (!isDone) throw std::system_error(errno, std::generic_category(), file.string());
}

class Descriptor {
public:
    Descriptor(const std::filesystem::path& file, int flags) : number(open(file.c_str(), flags | O_CLOEXEC, 0644)) {}
    ~Descriptor() {
        if (number >= 0) close(number);
    }
    Descriptor(const Descriptor&) = delete;
    const int number;
};

}   // namespace

std::string ReadFile(const std::filesystem::path& file) {
    errno = 0;
    std::ifstream stream(file, std::ios::binary);
    Check(stream.is_open() && !std::filesystem::is_directory(file), file);
    return {std::istreambuf_iterator<char>(stream), {}};
}

void WriteFile(const std::filesystem::path& file, std::string_view content) {
    auto beside = file;
    beside += ".new";
    {
        const Descriptor target(beside, O_WRONLY | O_CREAT | O_TRUNC);
        Check(target.number >= 0, beside);
        while (!content.empty()) {
            const auto written = write(target.number, content.data(), content.size());
            if (written < 0 && errno == EINTR) continue;
            Check(written >= 0, beside);
            content.remove_prefix(static_cast<std::size_t>(written));
        }
        Check(fsync(target.number) == 0, beside);
    }
    std::filesystem::rename(beside, file);
    // The new name itself must last, too.
    const auto folder = file.has_parent_path() ? file.parent_path() : ".";
    if (const Descriptor directory(folder, O_RDONLY | O_DIRECTORY); directory.number >= 0) fsync(directory.number);
}

}   // namespace foundation
