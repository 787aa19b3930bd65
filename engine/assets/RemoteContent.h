// Assets that come to the device only when they are asked for. A folder with the same tree as assets/ stands for the
// server; what is missing here is copied from there, a slice in each frame.
#pragma once

#include "foundation/Task.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct DownloadError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class RemoteContent {
public:
    explicit RemoteContent(std::filesystem::path server)
        : server(std::move(server)), previous(std::exchange(current, this)) {}
    ~RemoteContent() { current = previous; }
    RemoteContent(const RemoteContent&) = delete;
    static const RemoteContent* Current() { return current; }   // null if there is no remote content

    struct Status {
        std::int64_t downloaded = 0, total = 0;   // bytes
    };
    // The keys are names of assets, or of folders that they lie in.
    std::int64_t DownloadSize(const std::vector<std::string>& keys) const;
    // Reports after each frame. When it is done, the assets can be loaded. A file whose name clashes with an asset is
    // a DownloadError, and is not kept.
    foundation::Task<Status> Download(std::string key, std::function<void(Status)> report) const;

private:
    std::vector<std::filesystem::path> Missing(const std::vector<std::string>& keys) const;   // below the server's root

    const std::filesystem::path server;
    const RemoteContent* previous;
    inline static const RemoteContent* current = nullptr;
};

}   // namespace engine
