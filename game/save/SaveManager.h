#pragma once

#include "foundation/PackedFields.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <functional>
#include <optional>
#include <string>

namespace VOSKFramework::Runhost {

/// [Save, Helpers] Reads and writes whole save files. A write that fails throws, and leaves the old file as it was.
class SaveManager {
public:
    static std::string PathOf(std::string_view fileName);   // in the persistent folder; the name begins with a slash
    static std::string DefaultSaveDataPath() { return PathOf("/saveData.dat"); }

    static std::optional<std::string> TryLoadJson(const std::string& path);   // nothing if there is no file
    static void SaveJson(const std::string& path, std::string_view text);

    // Binary files. T is Bytes, for the content as it is, or a packed record such as EntityResolver. A missing or
    // damaged file is logged and gives nothing.
    template <class T> static std::optional<T> TryLoadFromFile(const std::string& path) {
        std::optional<T> loaded;
        Load(path, [&](foundation::ByteSpan bytes) {
            if constexpr (std::is_same_v<T, foundation::Bytes>)
                loaded.emplace(bytes.begin(), bytes.end());
            else
                loaded = foundation::Unpack<T>(bytes);
        });
        return loaded;
    }
    static void SaveToFile(const std::string& path, const foundation::Bytes& bytes);   // creates a missing folder
    template <foundation::Described T> static void SaveToFile(const std::string& path, const T& record) try {
        SaveToFile(path, foundation::Pack(record));
    } catch (const std::logic_error& error) {   // the record can't be packed
        Core::VOSKDebug::Log(std::string("Failed to serialize. Reason: ") + error.what());
        throw;
    }

    static void ClearSavedData();   // deletes the file at the default path

private:
    static void Load(const std::string& path, const std::function<void(foundation::ByteSpan)>& decode);
};

}   // namespace VOSKFramework::Runhost
