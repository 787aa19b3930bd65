#include "game/save/SaveFile.h"

#include "foundation/Files.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/save/SaveManager.h"

#include <utility>

namespace Systems {

using VOSKFramework::Core::VOSKDebug;
using VOSKFramework::Runhost::SaveManager;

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

// A copy leaves the readable part for the next start, should the game end before it saves. Moving works also for a file
// that can't be opened, and on a full disk.
void SaveFile::SetAside() {
    const std::string path = SaveManager::PathOf(fileName), aside = path + ".broken";
    try {
        foundation::WriteFile(aside, foundation::ReadFile(path));
    } catch (const std::system_error&) {
        if (std::filesystem::exists(path)) std::filesystem::rename(path, aside);
    }
    mustBeSetAside = false;
}

void SaveFile::Write(std::string_view text) {
    const std::string path = SaveManager::PathOf(fileName);
    try {
        if (mustBeSetAside) SetAside();
        SaveManager::SaveJson(path, text);
        hasWriteFailed = false;
    } catch (const std::exception& error) {
        if (!std::exchange(hasWriteFailed, true)) VOSKDebug::LogError(path + " can't be saved: " + error.what());
    }
}

}   // namespace Systems
