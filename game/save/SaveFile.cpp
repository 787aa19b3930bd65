#include "game/save/SaveFile.h"

#include "engine/Engine.h"
#include "foundation/Files.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/save/SaveManager.h"

#include <utility>

namespace Systems {

using VOSKFramework::Core::VOSKDebug;
using VOSKFramework::Runhost::SaveManager;

namespace {

constexpr int mostCopies = 10;

bool Holds(const std::string& path, const std::string& content) {
    try {
        return foundation::ReadFile(path) == content;
    } catch (const std::system_error&) {
        return false;
    }
}

// NAME.broken, NAME.broken-2 and so on. Once all are taken, the last one gives way: the first ones hold the most. A
// copy may be there already, if the game ended before it could save again.
std::string PlaceForCopy(const std::string& path, const std::string& content) {
    for (int number = 1;; ++number) {
        std::string copy = path + ".broken" + (number == 1 ? "" : "-" + std::to_string(number));
        const bool isFree = !std::filesystem::exists(std::filesystem::symlink_status(copy));
        if (isFree || number == mostCopies || Holds(copy, content)) return copy;
    }
}

}   // namespace

std::optional<std::string> SaveFile::Read() {
    isRead = false;
    replaceable = SaveManager::TryLoadJson(SaveManager::PathOf(fileName));
    isRead = true;
    return replaceable;
}

std::string SaveFile::ReportDamage(std::string_view fault) {
    const std::string path = SaveManager::PathOf(fileName);
    VOSKDebug::LogWarning(path + (isRead ? " is damaged: " : " is left as it is: ") + std::string(fault));
    if (!isRead || std::exchange(isDamaged, true)) return {};
    replaceable.reset();
    try {
        return SetAside();
    } catch (const std::exception& error) {
        VOSKDebug::LogError(path + " can't be set aside, and is not overwritten: " + error.what());
        return path;
    }
}

// Keeps whatever is there and may not be replaced. It is copied, never moved: its readable part must be there for the
// next start until a new save has been written, and on a full disk that may be never.
std::string SaveFile::SetAside() {
    const std::string path = SaveManager::PathOf(fileName);
    auto text = SaveManager::TryLoadJson(path);
    if (!text || text == replaceable) return {};
    std::string copy = PlaceForCopy(path, *text);
    foundation::WriteFile(copy, *text);
    replaceable = std::move(text);
    return copy;
}

void SaveFile::Write(std::string text) {
    if (!isRead) return;
    content = std::move(text);
    TryToWrite();
}

std::string SaveFile::WriteOwed() {
    if (!faultOfWrite.empty()) TryToWrite();
    return faultOfWrite;
}

void SaveFile::TryToWrite() {
    const std::string path = SaveManager::PathOf(fileName);
    std::error_code ignored;   // without a folder, the write fails
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), ignored);
    try {
        if (const std::string copy = SetAside(); !copy.empty())
            VOSKDebug::LogWarning(copy + " keeps what was found in " + path);
        SaveManager::SaveJson(path, content);
        replaceable = content;
        faultOfWrite.clear();
    } catch (const std::exception& error) {
        if (std::exchange(faultOfWrite, error.what()).empty())
            VOSKDebug::LogError(path + " can't be saved: " + error.what());
        if (!retries) retries = engine::Engine::Current().OnTimeToRetry.Subscribe([this] { WriteOwed(); });
    }
}

}   // namespace Systems
