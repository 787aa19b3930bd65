#include "game/save/SaveManager.h"

#include "engine/Engine.h"
#include "foundation/Files.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace VOSKFramework::Runhost {

using Core::VOSKDebug;

std::string SaveManager::PathOf(std::string_view fileName) {
    return engine::Engine::Current().PersistentFolder() + std::string(fileName);
}

std::optional<std::string> SaveManager::TryLoadJson(const std::string& path) {
    // A link that leads nowhere, or a folder that is gone, is no missing file: the player's progress may lie on a drive
    // that is away. Nor does a folder that can't be read tell what is missing.
    std::error_code ignored;
    const bool isMissing =
        std::filesystem::symlink_status(path, ignored).type() == std::filesystem::file_type::not_found &&
        std::filesystem::exists(std::filesystem::path(path).parent_path());
    return isMissing ? std::nullopt : std::optional(foundation::ReadFile(path));
}

void SaveManager::SaveJson(const std::string& path, std::string_view text) { foundation::WriteFile(path, text); }

void SaveManager::Load(const std::string& path, const std::function<void(foundation::ByteSpan)>& decode) {
    if (std::filesystem::exists(path)) {
        const std::string content = foundation::ReadFile(path);
        try {
            return decode({reinterpret_cast<const std::uint8_t*>(content.data()), content.size()});
        } catch (const std::exception& error) {
            VOSKDebug::LogError(std::string("our data corrupted") + error.what());
        }
    }
    VOSKDebug::Log("нет файла сохранения");
}

void SaveManager::SaveToFile(const std::string& path, const foundation::Bytes& bytes) {
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    foundation::WriteFile(path, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

void SaveManager::ClearSavedData() {
    std::filesystem::remove(DefaultSaveDataPath());
    VOSKDebug::Log("удалили сейв");
}

}   // namespace VOSKFramework::Runhost
