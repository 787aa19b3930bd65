/*
 * Lists the asset files of the registered types, then reads each one when it is first asked for.
 * Listing fills one map of entries by kind and name, and one of names by id across all kinds. Load
 * finds the entry and has it read, and reading may come back to Load for what the asset refers to.
 * The nesting depth tells the outermost load, which runs the deferred checks and withdraws its
 * work on failure, from the inner ones. Entries are not removed, so pointers to them stay valid.
 */
#include "engine/assets/Assets.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace engine {

using foundation::DataError;
using foundation::Json;
using foundation::Registry;
using foundation::Where;

Assets::Assets(std::filesystem::path root) : root(std::move(root)) { FindFiles(); }

void Assets::FindFiles() {
    for (const auto& [hash, type] : Registry<Asset>::All()) {
        const std::unique_ptr<Asset> sample(static_cast<Asset*>(type.create()));
        // Only the usual type lists a folder. Create finds the others through the "type" in their
        // files.
        if (!sample->IsUsualType()) continue;
        FindInFolder(*sample, type);
        FindInSharedFile(*sample, type);
    }
}

void Assets::CheckAdditions(const std::filesystem::path& additions) const {
    // The copy lists the real root first and the additions on top, so a clash throws in AddEntry
    // while this store stays as it was. Full paths are compared, so a file at the same relative
    // place clashes too.
    Assets asAtTheNextStart(root);
    asAtTheNextStart.root = additions;
    asAtTheNextStart.FindFiles();
}

void Assets::FindInFolder(const Asset& sample, const foundation::TypeRecord& type) {
    const auto folder = root / sample.Folder();
    if (!std::filesystem::is_directory(folder)) return;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (!file.is_regular_file() || file.path().extension() != sample.Extension()) continue;
        std::string name = file.path().stem().string();
        // A repeated listing skips the paths it knows. Another path with the same stem goes on to
        // AddEntry and throws: subfolders are no part of the name, so a/Flash.json and
        // b/Flash.json clash.
        const Entry* const known = FindEntry(sample.Folder(), name);
        if (!known || known->file != file.path())
            AddEntry(sample.Folder(), std::move(name), {.file = file.path(), .type = &type});
    }
}

void Assets::FindInSharedFile(const Asset& sample, const foundation::TypeRecord& type) {
    const auto file = root / (std::string(sample.Folder()) + ".json");
    // A second pass must skip the file, or AddEntry would take its names for duplicates.
    if (!std::filesystem::is_regular_file(file) || sharedFiles.contains(file)) return;
    static const Json noFields = Json::object();
    const Where where(file.string());
    // The entries point into this document, so sharedFiles has to keep it.
    const Json& json =
        *sharedFiles.emplace(file, std::make_shared<const Json>(foundation::ReadJsonFile(file, where))).first->second;
    if (json.is_object()) {
        for (const auto& [name, fields] : json.items())
            AddEntry(sample.Folder(), name, {.file = file, .json = &fields, .type = &type});
    } else {
        std::vector<std::string> names;
        foundation::ReadValue(json, names, where);
        for (std::string& name : names)
            AddEntry(sample.Folder(), std::move(name), {.file = file, .json = &noFields, .type = &type});
    }
}

void Assets::AddEntry(std::string_view folder, std::string name, Entry entry) {
    const auto id = foundation::HashOfName(name);
    // NameOf has no kind to go by, so an id must stand for one name across all kinds. The same
    // name in two kinds is fine.
    if (const auto [other, isNew] = namesById.emplace(id, name); !isNew && other->second != name)
        throw DataError(entry.file.string() + ": \"" + name + "\" has the same id as \"" + other->second +
                        "\"; one of them needs another name");
    Kind& kind = kinds.try_emplace(std::string(folder)).first->second;
    const auto place = kind.find(name);
    if (place != kind.end())
        throw DataError(entry.file.string() + ": \"" + name + "\" is there twice, also in " +
                        place->second.file.string());
    kind.emplace(std::move(name), std::move(entry));
}

const Assets::Entry* Assets::FindEntry(std::string_view folder, std::string_view name) const {
    const auto kind = kinds.find(folder);
    if (kind == kinds.end()) return nullptr;
    const auto entry = kind->second.find(name);
    return entry == kind->second.end() ? nullptr : &entry->second;
}

const std::string* Assets::NameOf(std::int32_t id) const {
    const auto name = namesById.find(id);
    return name != namesById.end() ? &name->second : nullptr;
}

bool Assets::Exists(std::string_view folder, std::string_view name) const { return FindEntry(folder, name) != nullptr; }

bool Assets::IsLoaded(std::string_view folder, std::string_view name) const {
    const Entry* entry = FindEntry(folder, name);
    return entry && entry->isRead && !entry->isReleased;
}

std::vector<std::string> Assets::Names(std::string_view folder) const {
    std::vector<std::string> names;
    if (const auto kind = kinds.find(folder); kind != kinds.end())
        for (const auto& [name, entry] : kind->second) names.push_back(name);
    return names;
}

std::vector<std::string> Assets::Names(std::string_view folder, std::string_view label) const {
    std::vector<std::string> names = Names(folder);
    std::erase_if(names, [&](const std::string& name) {
        return name != label && !HasLabel(FindEntry(folder, name)->file.lexically_relative(root), label);
    });
    return names;
}

// The file prefabs/effects/Flash.json has the labels "prefabs", "effects" and "Flash". Whole path
// parts are compared, so "effect" does not match.
bool Assets::HasLabel(const std::filesystem::path& fileInRoot, std::string_view label) {
    const auto folders = fileInRoot.parent_path();
    return fileInRoot.stem() == label || std::ranges::find(folders, std::filesystem::path(label)) != folders.end();
}

std::vector<std::string> Assets::Folders() const {
    std::vector<std::string> folders;
    for (const auto& [folder, kind] : kinds) folders.push_back(folder);
    return folders;
}

void Assets::Release(const Asset& asset) {
    // Only IsLoaded sees this flag, and the next Load clears it.
    if (const Entry* entry = FindEntry(asset.Folder(), asset.Name())) const_cast<Entry*>(entry)->isReleased = true;
}

Asset& Assets::Load(std::string_view folder, std::string_view name) {
    auto* entry = const_cast<Entry*>(FindEntry(folder, name));
    if (!entry) throw DataError("there is no \"" + std::string(name) + "\" among the " + std::string(folder));
    entry->isReleased = false;
    // Two assets may refer to each other: the second one then gets the first before it is complete.
    if (entry->asset) return *entry->asset;
    if (depth > 0)
        ReadEntry(std::string(name), *entry);
    else
        ReadAndCheck(std::string(name), *entry);
    return *entry->asset;
}

// The outermost load. If it fails, nothing that it has read counts as loaded: any of it may be unchecked, or may refer
// to the asset at fault.
void Assets::ReadAndCheck(const std::string& name, Entry& entry) {
    const std::size_t first = unchecked.size();   // a check may itself load an asset
    try {
        ReadEntry(name, entry);
        // Taking the list out first leaves checks empty, so a check that loads an asset gathers
        // and runs a list of its own.
        for (const auto& check : std::exchange(checks, {})) check();
    } catch (...) {
        checks.clear();
        // Only what this call has read is withdrawn. Its entries lose their assets, so the next
        // Load reads them afresh.
        for (Entry* const read : std::span(unchecked).subspan(first)) {
            broken.push_back(std::move(read->asset));
            read->isRead = false;
        }
        unchecked.resize(first);
        throw;
    }
    // A load started by a check leaves its entries in the list, so that a failure of the load
    // around it withdraws them as well.
    if (first == 0) unchecked.clear();
}

std::unique_ptr<Asset> Assets::Create(const Entry& entry, const Where& where, Json& json) {
    if (entry.IsJson()) json = entry.json ? *entry.json : foundation::ReadJsonFile(entry.file, where);
    const foundation::TypeRecord* type = entry.type;
    if (const auto named = json.is_object() ? json.find("type") : json.end(); named != json.end()) {
        const std::string typeName = foundation::detail::ReadText(*named, Where(where, "type"));
        type = Registry<Asset>::Find(typeName);
        // A shared file, such as the advertisements' settings, may hold secret keys.
        if (!type && entry.json) Where(where, "type").Fail("names no type of asset");
        if (!type) Where(where, "type").Fail("names \"" + typeName + "\", which is no type of asset");
        // The type is not passed on as a field. `json` is a copy, so the shared document keeps it.
        json.erase(named);
    }
    return std::unique_ptr<Asset>(static_cast<Asset*>(type->create()));
}

std::unique_ptr<Asset> Assets::Sample(std::string_view folder, std::string_view name) const {
    const Entry* const entry = FindEntry(folder, name);
    if (!entry) return nullptr;
    // A loaded asset knows its type, so its file need not be read again.
    if (entry->asset) return std::unique_ptr<Asset>(static_cast<Asset*>(entry->asset->GetTypeRecord().create()));
    Json json;
    return Create(*entry, Where(entry->file.lexically_relative(root).string()), json);
}

void Assets::ReadEntry(const std::string& name, Entry& entry) {
    const Where where(entry.file.lexically_relative(root).string());
    Json json;
    // The entry holds the asset before its fields are read, so a reference back to it ends in Load
    // instead of recursing without end.
    entry.asset = Create(entry, where, json);
    Asset& asset = *entry.asset;
    asset.SetName(name);
    unchecked.push_back(&entry);
    ++depth;
    try {
        if (!entry.IsJson())
            asset.ReadFile(entry.file, where);
        else if (entry.json)
            asset.ReadJson(json, Where(where, name));
        else
            asset.ReadJson(json, where);
        asset.OnLoaded();
        entry.isRead = true;
    } catch (...) {
        // Otherwise the next outermost load would pass for a nested one, and its checks would not
        // run.
        --depth;
        throw;
    }
    --depth;
}

void Assets::CheckLater(std::function<void()> check) {
    // With no load under way there is nothing to wait for. This also holds while ReadAndCheck runs
    // its list, as depth is back at 0 by then.
    if (depth == 0) return check();
    checks.push_back(std::move(check));
}

void Assets::FailCast(const Asset& asset, std::string_view wanted) {
    throw DataError("\"" + asset.Name() + "\" is a " + std::string(asset.GetTypeRecord().name) + ", not a " +
                    std::string(wanted));
}

}   // namespace engine
