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
std::string PlaceForCopy(const std::string& path, const std::optional<std::string>& content) {
    for (int number = 1;; ++number) {
        std::string copy = path + ".broken" + (number == 1 ? "" : "-" + std::to_string(number));
        const bool isFree = !std::filesystem::exists(std::filesystem::symlink_status(copy));
        if (isFree || number == mostCopies || (content && Holds(copy, *content))) return copy;
    }
}

}   // namespace

std::optional<std::string> SaveFile::Read() const { return SaveManager::TryLoadJson(SaveManager::PathOf(fileName)); }

void SaveFile::ReportDamage(std::string_view fault) {
    const std::string path = SaveManager::PathOf(fileName);
    VOSKDebug::LogWarning(path + " is damaged: " + std::string(fault));
    if (std::exchange(isDamaged, true)) return;
    mustBeSetAside = true;
    try {
        SetAside();
    } catch (const std::exception& error) {
        VOSKDebug::LogError(path + " can't be set aside, and is not overwritten: " + error.what());
    }
}

// A file that can be read is copied, never moved: its readable part must be there for the next start until a new save
// has been written, and on a full disk that may be never. A file that can't be read can only be moved.
void SaveFile::SetAside() {
    const std::string path = SaveManager::PathOf(fileName);
    std::optional<std::string> content;
    try {
        content = Read();
    } catch (const std::system_error&) {
        std::filesystem::rename(path, PlaceForCopy(path, std::nullopt));
    }
    if (content) foundation::WriteFile(PlaceForCopy(path, content), *content);
    mustBeSetAside = false;
}

void SaveFile::Write(std::string text) {
    content = std::move(text);
    TryToWrite();
}

void SaveFile::WriteOwed() {
    if (isOwed) TryToWrite();
}

void SaveFile::TryToWrite() {
    const std::string path = SaveManager::PathOf(fileName);
    try {
        if (mustBeSetAside) SetAside();
        SaveManager::SaveJson(path, content);
        isOwed = false;
    } catch (const std::exception& error) {
        if (!std::exchange(isOwed, true)) VOSKDebug::LogError(path + " can't be saved: " + error.what());
        if (!retries) retries = engine::Engine::Current().OnTimeToRetry.Subscribe([this] { WriteOwed(); });
    }
}

}   // namespace Systems
