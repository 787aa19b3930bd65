// Designer data: JSON, pictures, sound. An asset is known by its kind and its name, which is the name of its file.
//
//     class Skeleton final : public AssetOf<Skeleton> {
//     public:
//         static constexpr std::string_view folder = "skeletons";   // its kind: files lie in assets/skeletons/
//         static foundation::FieldTable Fields();
//     };
//
// Small assets may share one file, assets/FOLDER.json: a list of names, or an object of names with their fields.
// Types that derive from one another share a folder; a file then says its "type", unless it is of the usual one.
//
// An asset stays in its place until the engine ends, so a plain pointer to one is safe everywhere.
#pragma once

#include "foundation/Registry.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace engine {

int NextInstanceId();   // shared by assets and scene objects

class Asset {
public:
    Asset() = default;
    virtual ~Asset() = default;
    Asset(const Asset&) = delete;
    Asset& operator=(const Asset&) = delete;

    const std::string& Name() const { return name; }
    std::int32_t Id() const { return id; }   // the hash of the name
    int InstanceId() const { return instanceId; }

    virtual std::string_view Folder() const = 0;
    virtual std::string_view Extension() const { return ".json"; }
    virtual bool IsUsualType() const { return true; }
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;

    // Fills the asset: from its fields, or, where the extension is another one, from its file.
    virtual void ReadJson(const foundation::Json& json, const foundation::Where& where);
    virtual void ReadFile(const std::filesystem::path&, const foundation::Where&) {}

    // Called once the name is set and the fields are read, before Load returns.
    virtual void OnLoaded() {}

protected:
    // For assets that the program makes itself.
    void SetName(std::string newName);

private:
    friend class Assets;
    std::string name;
    std::int32_t id = 0;
    int instanceId = NextInstanceId();
};

template <class Self, class Base = Asset> class AssetOf : public foundation::Listed<Self, Asset, Base> {
public:
    std::string_view Folder() const override { return Self::folder; }
};

}   // namespace engine
