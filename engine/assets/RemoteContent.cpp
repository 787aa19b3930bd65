#include "engine/assets/RemoteContent.h"

#include "engine/assets/Assets.h"
#include "foundation/Files.h"

#include <algorithm>
#include <fstream>

namespace engine {

using foundation::Task;

namespace {

constexpr std::size_t sliceSize = 1 << 18;

// Every start lists all assets, and ends at a name that is taken. So a new file is checked in a folder that no start
// lists, before it gets its place: the game may be killed at any moment.
void Install(const std::filesystem::path& fileInRoot, std::string_view content) {
    Assets& assets = Assets::Current();
    const auto staging = assets.Root() / ".download", staged = staging / fileInRoot, file = assets.Root() / fileInRoot;
    if (std::filesystem::exists(file)) return;   // another download has brought it meanwhile
    std::filesystem::remove_all(staging);        // what a killed game has left
    std::filesystem::create_directories(staged.parent_path());
    foundation::WriteFile(staged, content);
    try {
        assets.CheckAdditions(staging);
    } catch (const foundation::DataError& error) {
        std::filesystem::remove_all(staging);
        throw DownloadError(file.string() + " is not kept: " + error.what());
    }
    std::filesystem::create_directories(file.parent_path());
    std::filesystem::rename(staged, file);
    std::filesystem::remove_all(staging);
    assets.FindFiles();
}

}   // namespace

std::vector<std::filesystem::path> RemoteContent::Missing(const std::vector<std::string>& keys) const {
    std::vector<std::filesystem::path> missing;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(server)) {
        const auto file = entry.path().lexically_relative(server);
        const auto hasLabel = [&](const std::string& key) { return Assets::HasLabel(file, key); };
        if (entry.is_regular_file() && std::ranges::any_of(keys, hasLabel) &&
            !std::filesystem::exists(Assets::Current().Root() / file))
            missing.push_back(file);
    }
    return missing;
}

std::int64_t RemoteContent::DownloadSize(const std::vector<std::string>& keys) const {
    std::int64_t size = 0;
    for (const auto& file : Missing(keys)) size += static_cast<std::int64_t>(std::filesystem::file_size(server / file));
    return size;
}

Task<RemoteContent::Status> RemoteContent::Download(std::string key, std::function<void(Status)> report) const {
    const auto from = server;
    const auto files = Missing({key});
    Status status{.total = DownloadSize({key})};
    for (const auto& file : files) {
        std::ifstream source(from / file, std::ios::binary);
        if (!source) throw DownloadError("the server does not give " + file.string());
        const auto size = std::filesystem::file_size(from / file);
        std::string content, slice(sliceSize, 0);
        while (source.read(slice.data(), sliceSize), source.gcount() > 0) {
            content.append(slice, 0, static_cast<std::size_t>(source.gcount()));
            status.downloaded += source.gcount();
            co_await foundation::NextFrame();
            if (report) report(status);
        }
        if (content.size() < size) continue;   // the status tells that something is missing
        Install(file, content);
    }
    co_return status;
}

}   // namespace engine
