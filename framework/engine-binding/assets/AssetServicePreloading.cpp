// The asset service's downloads and warm-ups.
#include "engine/assets/RemoteContent.h"
#include "foundation/Log.h"
#include "framework/engine-binding/assets/AssetService.h"

#include <array>
#include <cmath>
#include <cstdio>
#include <memory>
#include <numeric>

namespace Systems {

using foundation::Task;

namespace {

// Makes one progress callback per part. `whole` receives the mean of their values.
std::vector<ProgressUpdate> SplitProgress(const ProgressUpdate& whole, std::size_t count) {
    std::vector<ProgressUpdate> parts(count);
    // The parts are then empty functions, which callers can still index and must test before
    // calling.
    if (!whole) return parts;
    // Shared by all the parts, which are called after this function has returned.
    const auto done = std::make_shared<std::vector<float>>(count);
    for (std::size_t i = 0; i < count; ++i)
        parts[i] = [=](float progress) {
            (*done)[i] = progress;
            // With four parts, one at 1, one at 0.5 and two not started, the whole receives 1.5 /
            // 4 = 0.375.
            whole(std::accumulate(done->begin(), done->end(), 0.0f) / static_cast<float>(count));
        };
    return parts;
}

Task<> Download(std::string key, ProgressUpdate progress, std::function<void(std::int64_t)> reportSize) {
    // Logs the failure, including the short download thrown below, and passes it on to whoever
    // awaits the task.
    try {
        const auto report = [=](RemoteContent::Status status) {
            if (progress) progress(static_cast<float>(status.downloaded) / static_cast<float>(status.total));
            reportSize(status.downloaded);
        };
        const auto status = co_await RemoteContent::Current()->Download(std::move(key), report);
        if (status.downloaded < status.total)
            throw DownloadError("Bundle downloading successfuly finished, but downloaded less than needed.");
    } catch (const std::exception& error) {
        foundation::Log::Error("Downloading error: " + std::string(error.what()));
        throw;
    }
    if (progress) progress(1);
}

}   // namespace

Task<> AssetService::LoadRemote(std::vector<std::string> keys, ProgressUpdate progress,
                                DownloadSizeUpdate downloadSizeUpdate) {
    const auto* const content = RemoteContent::Current();
    if (!content) {
        if (progress) progress(1);
        co_return;
    }
    const std::int64_t overallSize = content->DownloadSize(keys);
    // Holds the latest running total of each key, so a new report replaces the earlier one instead
    // of adding to it.
    const auto sizes = std::make_shared<std::vector<std::int64_t>>(keys.size());
    const auto parts = SplitProgress(progress, keys.size());
    std::vector<Task<>> downloads;
    for (std::size_t i = 0; i < keys.size(); ++i)
        downloads.push_back(Download(std::move(keys[i]), parts[i], [=](std::int64_t size) {
            (*sizes)[i] = size;
            // The 64-bit start value keeps the sum from being narrowed to int. If two keys of 300
            // and 200 bytes share a file of 100, the sum ends at 500 and is capped at 400.
            const auto downloaded = std::accumulate(sizes->begin(), sizes->end(), std::int64_t{0});
            // A file that two keys cover comes twice, but counts once in the overall size.
            if (downloadSizeUpdate) downloadSizeUpdate(std::min(downloaded, overallSize), overallSize);
        }));
    co_await foundation::WhenAll(std::move(downloads));
}

Task<> AssetService::WarmUpAssets(std::string_view kind, std::set<std::string> names, ProgressUpdate progress) {
    const auto parts = SplitProgress(progress, names.size());
    std::vector<Task<Ref<AssetContainer>>> loads;
    // The size before the push is the index of this name, so each load gets its own part.
    for (const std::string& name : names) loads.push_back(Load(kind, name, parts[loads.size()]));
    for (auto& load : loads) co_await load;
}

}   // namespace Systems

namespace VOSKFramework::Runhost {

// Divides by 1024 until the value is below it: 1536 becomes 1.5 after one step and gives "1.5 KB".
// The largest 64-bit count is about 8 EB, so the unit index stays within the table. The absolute
// value lets negative counts scale the same way.
std::string AssetServiceHelpers::FormatBytes(std::int64_t byteCount) {
    if (byteCount == 0) return "0B";
    static constexpr std::array units{"B", "KB", "MB", "GB", "TB", "PB", "EB"};
    double value = static_cast<double>(byteCount);
    std::size_t unit = 0;
    for (; std::abs(value) >= 1024; ++unit) value /= 1024;
    std::array<char, 16> text{};
    std::snprintf(text.data(), text.size(), "%.1f %s", value, units.at(unit));
    return text.data();
}

}   // namespace VOSKFramework::Runhost
