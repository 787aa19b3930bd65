// The store of all assets. Files are listed at construction and read on demand; what an asset refers
// to is read first. A wrong name, type, field or value is an error that leads to the file and the field.
#pragma once

#include "engine/assets/Asset.h"
#include "foundation/NotNull.h"
#include "foundation/Reachable.h"
#include "foundation/Task.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Assets : public foundation::Reachable<Assets> {
public:
    explicit Assets(std::filesystem::path root);
    const std::filesystem::path& Root() const { return root; }
    void FindFiles();   // lists the files again, to add new ones
    // Throws the DataError at which a start would end if the files under `additions` lay in the root too.
    void CheckAdditions(const std::filesystem::path& additions) const;

    // The error of a missing one names it and its kind.
    template <class T> T& Load(std::string_view name) { return Cast<T>(Load(T::folder, name)); }

    // As Load, but a first load takes at least one frame. A loaded asset is returned at once.
    template <class T> foundation::Task<T*> LoadLater(std::string name) {
        if (!IsLoaded(T::folder, name)) co_await foundation::NextFrame();
        co_return &Load<T>(name);
    }

    // Loads all assets of a kind, and gives those that are a T, sorted by name.
    template <class T> std::vector<T*> LoadAll() {
        std::vector<T*> all;
        for (const std::string& name : Names(T::folder))
            if (T* const asset = dynamic_cast<T*>(&Load(T::folder, name))) all.push_back(asset);
        return all;
    }

    const std::string* NameOf(std::int32_t id) const;   // of an asset of any kind; null if there is none
    std::vector<std::string> Names(std::string_view folder) const;
    // The asset named `label`, and all assets in a folder of that name: "effects" finds
    // assets/prefabs/effects/Flash.json.
    std::vector<std::string> Names(std::string_view folder, std::string_view label) const;
    static bool HasLabel(const std::filesystem::path& fileInRoot, std::string_view label);
    std::vector<std::string> Folders() const;
    bool Exists(std::string_view folder, std::string_view name) const;
    // Whether the asset exists and is a T, which may be the base of several types. Loads nothing.
    template <class T> bool Has(std::string_view name) const {
        return dynamic_cast<const T*>(Sample(T::folder, name).get()) != nullptr;
    }
    bool IsLoaded(std::string_view folder, std::string_view name) const;
    // Makes the next LoadLater take a frame again. The asset stays valid.
    void Release(const Asset& asset);

    Asset& Load(std::string_view folder, std::string_view name);

    // Defers a check until the outermost load ends, when all referenced assets are complete.
    void CheckLater(std::function<void()> check);

private:
    struct Entry {
        bool IsJson() const { return json || file.extension() == ".json"; }

        std::filesystem::path file;
        const foundation::Json* json = nullptr;   // in a file shared with others
        const foundation::TypeRecord* type = nullptr;
        std::unique_ptr<Asset> asset;
        bool isRead = false;
        bool isReleased = false;
    };
    using Kind = std::map<std::string, Entry, std::less<>>;

    void FindInFolder(const Asset& sample, const foundation::TypeRecord& type);
    void FindInSharedFile(const Asset& sample, const foundation::TypeRecord& type);
    void AddEntry(std::string_view folder, std::string name, Entry entry);
    void ReadAndCheck(const std::string& name, Entry& entry);
    void ReadEntry(const std::string& name, Entry& entry);
    // An empty asset of the type that its file says. `json` receives the fields.
    static std::unique_ptr<Asset> Create(const Entry& entry, const foundation::Where& where, foundation::Json& json);
    std::unique_ptr<Asset> Sample(std::string_view folder, std::string_view name) const;   // null if there is none
    const Entry* FindEntry(std::string_view folder, std::string_view name) const;
    template <class T> static T& Cast(Asset& asset) {
        if (auto* cast = dynamic_cast<T*>(&asset)) return *cast;
        FailCast(asset, foundation::TypeName<T>());
    }
    [[noreturn]] static void FailCast(const Asset& asset, std::string_view wanted);

    std::filesystem::path root;
    std::map<std::string, Kind, std::less<>> kinds;
    std::map<std::int32_t, std::string> namesById;
    std::map<std::filesystem::path, std::shared_ptr<const foundation::Json>> sharedFiles;
    std::vector<std::unique_ptr<Asset>> broken;   // failed to load, but other assets may point to them
    std::vector<std::function<void()>> checks;
    std::vector<Entry*> unchecked;   // all that the outermost load has read so far
    int depth = 0;                   // how many loads are nested
};

// A field that refers to an asset by name. Using an empty one through `->` or `*` throws.
template <class T> class AssetRef {
public:
    AssetRef() = default;
    AssetRef(T* asset) : asset(asset) {}

    T* get() const { return asset; }
    T* operator->() const { return foundation::NotNull(asset); }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return asset != nullptr; }
    friend bool operator==(const AssetRef&, const AssetRef&) = default;

private:
    T* asset = nullptr;
};

}   // namespace engine

template <class T> struct foundation::ValueCodec<engine::AssetRef<T>> {
    static void Read(const Json& json, engine::AssetRef<T>& value, const Where& where) {
        const std::string name = detail::ReadText(json, where);
        auto& assets = engine::Assets::Current();
        if (!assets.Exists(T::folder, name))
            where.Fail("names \"" + name + "\", which is not among the " + std::string(T::folder));
        auto* const asset = dynamic_cast<T*>(&assets.Load(T::folder, name));
        if (!asset) where.Fail("names \"" + name + "\", which is no " + std::string(TypeName<T>()));
        value = asset;
    }
    static std::optional<std::string> Write(const engine::AssetRef<T>& value) {
        return value ? std::optional(value->Name()) : std::nullopt;
    }
};
