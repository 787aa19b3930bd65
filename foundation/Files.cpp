#include "foundation/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>
#include <atomic>
#include <cerrno>
#include <csignal>
#include <cstdio>
#include <system_error>

namespace foundation {

namespace {

void Check(bool isDone, const std::filesystem::path& file) {
    if (!isDone) throw std::system_error(errno, std::generic_category(), file.string());
}

class Descriptor {
public:
    explicit Descriptor(int number) : number(number) {}
    ~Descriptor() {
        if (number >= 0) close(number);
    }
    Descriptor(const Descriptor&) = delete;
    const int number;
};

int OpenFolder(const std::filesystem::path& folder) { return open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); }

// Creates a file of a name that is not taken yet, beside `file`. O_EXCL follows no link that was planted there.
int CreateTemporary(const std::filesystem::path& file, mode_t mode, std::filesystem::path& temporary) {
    static std::atomic<unsigned> count = 0;
    for (;;) {
        temporary = file;
        temporary += "." + std::to_string(getpid()) + "-" + std::to_string(count++) + ".new";
        const int number = open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
        if (number >= 0) return number;
        Check(errno == EEXIST, file);
    }
}

// The id of the process that CreateTemporary named this file for, or 0 for any other file.
pid_t WriterOf(const std::filesystem::path& file) {
    pid_t writer = 0;
    unsigned count = 0;
    char rest = 0;
    const bool isTemporary = file.extension() == ".new" &&
                             std::sscanf(file.stem().extension().c_str(), ".%7d-%9u%c", &writer, &count, &rest) == 2;
    return isTemporary && writer > 0 ? writer : 0;
}

// A file with this process's own id is from an earlier one: in a container, every start gets the same id.
void RemoveIfAbandoned(const std::filesystem::path& file) {
    const pid_t writer = WriterOf(file);
    std::error_code ignored;   // litter that can't be removed does no harm
    if (writer && (writer == getpid() || (kill(writer, 0) != 0 && errno == ESRCH)))
        std::filesystem::remove(file, ignored);
}

void WriteAll(const Descriptor& target, std::string_view content, const std::filesystem::path& file) {
    while (!content.empty()) {
        const auto written = write(target.number, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        Check(written >= 0, file);
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    Check(fsync(target.number) == 0, file);
}

}   // namespace

std::string ReadFile(const std::filesystem::path& file) {
    const Descriptor source(open(file.c_str(), O_RDONLY | O_CLOEXEC));
    struct stat status{};
    Check(source.number >= 0 && fstat(source.number, &status) == 0, file);
    std::string content;
    for (char block[16384];;) {
        const auto count = read(source.number, block, sizeof block);
        if (count < 0 && errno == EINTR) continue;
        Check(count >= 0, file);
        if (count == 0) break;
        content.append(block, static_cast<std::size_t>(count));
    }
    const bool isWhole = content.size() >= static_cast<std::size_t>(status.st_size);
    if (!isWhole) throw std::system_error(EIO, std::generic_category(), file.string());
    return content;
}

std::filesystem::path FollowLinks(const std::filesystem::path& file) {
    constexpr int mostLinks = 40;   // as many as the system itself follows
    std::filesystem::path target = file;
    for (int links = 0; std::filesystem::is_symlink(target); ++links) {
        if (links == mostLinks) throw std::system_error(ELOOP, std::generic_category(), file.string());
        target = target.parent_path() / std::filesystem::read_symlink(target);
    }
    return target;
}

void WriteFile(const std::filesystem::path& fileOrLink, std::string_view content) {
    const std::filesystem::path file = FollowLinks(fileOrLink);
    struct stat old{};
    const bool exists = stat(file.c_str(), &old) == 0;
    const mode_t mode = exists ? old.st_mode & 0777 : 0644;

    std::filesystem::path temporary;
    const Descriptor target(CreateTemporary(file, mode, temporary));
    try {
        if (exists) fchmod(target.number, mode);   // restores what the umask took; some file systems have no modes
        WriteAll(target, content, file);
        Check(std::rename(temporary.c_str(), file.c_str()) == 0, file);
    } catch (...) {
        unlink(temporary.c_str());
        throw;
    }
    // Flush the folder too, or the rename could be lost in a power cut.
    const auto folder = file.has_parent_path() ? file.parent_path() : ".";
    if (const Descriptor directory(OpenFolder(folder)); directory.number >= 0) fsync(directory.number);
}

void RemoveAbandonedWrites(const std::filesystem::path& folder) {
    using std::filesystem::directory_iterator;
    std::error_code ignored;
    for (const auto& entry : directory_iterator(folder, ignored)) {
        RemoveIfAbandoned(entry.path());
        if (!entry.is_symlink(ignored)) continue;
        const auto target = std::filesystem::canonical(entry.path(), ignored);
        for (const auto& neighbour : directory_iterator(target.parent_path(), ignored))
            if (neighbour.path().filename().string().starts_with(target.filename().string() + "."))
                RemoveIfAbandoned(neighbour.path());
    }
}

FolderLock::FolderLock(const std::filesystem::path& folder)
    : descriptor(OpenFolder(folder)),
      isHeldByAnother(descriptor >= 0 && flock(descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {}

FolderLock::~FolderLock() {
    if (descriptor >= 0) close(descriptor);
}

}   // namespace foundation
