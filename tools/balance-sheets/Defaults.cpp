/*
 * Works out how the asset files should read once their default numbers match the sheets, without
 * writing to disk. UpdatedDefaults lets three passes, for tables, prices and locations, change
 * parsed drafts of the files, all held by one Drafts. A file is found and read when a pass asks
 * for it, and the pass changes the draft through a reference. At the end each draft is laid over
 * the text on disk, and the files whose text changes are returned.
 */
#include "tools/balance-sheets/Defaults.h"

#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "tools/balance-sheets/JsonText.h"

namespace Balance {

using namespace Components;
using foundation::Json;
using foundation::WriteValue;
namespace fs = std::filesystem;

namespace {

// The files of assets as they should be.
class Drafts {
public:
    Json& Of(const engine::Asset& asset) {
        // A file is parsed once, and later passes go on with the same draft, so their changes add
        // up. References stay valid while other drafts are added, because a std::map doesn't move
        // its elements.
        const auto [draft, isNew] = drafts.try_emplace(FileOf(asset));
        if (isNew) draft->second = foundation::ReadJsonFile(draft->first, foundation::Where(draft->first));
        return draft->second;
    }

    // The values of the container's own entry of a component. The entry is added if it is missing or only inherited.
    template <class Component> Json& ValuesOf(const EntityContainer& container) {
        const Json type = foundation::TypeName<Component>();
        Json& entries = Of(container)["components"];
        for (Json& entry : entries) {
            // An entry that is just the type's name has no place for values, so it becomes an
            // object first. Missing values start as null and turn into an object when the caller
            // sets a member.
            if (entry == type) entry = {{"type", type}};
            if (entry.is_object() && entry["type"] == type) return entry["values"];
        }
        return entries.emplace_back(Json{{"type", type}})["values"];
    }

    std::map<fs::path, std::string> ChangedTexts() const {
        std::map<fs::path, std::string> changed;
        for (const auto& [file, draft] : drafts) {
            // The draft holds values but no layout, so the text is read again for RewriteJson to
            // keep. A draft that was asked for but ended up equal gives the same text and is left
            // out.
            const std::string text = foundation::ReadFile(file);
            if (std::string updated = RewriteJson(text, draft); updated != text)
                changed[file.lexically_relative(root)] = std::move(updated);
        }
        return changed;
    }

private:
    fs::path FileOf(const engine::Asset& asset) const {
        for (const fs::path& file : fs::recursive_directory_iterator(root / asset.Folder()))
            if (file.filename() == asset.Name() + ".json") return file;
        throw foundation::DataError(asset.Name() + " has no file of its own");
    }

    // Fixed when Drafts is built, so the search for files and the relative paths share one root.
    const fs::path root = engine::Assets::Current().Root();
    std::map<fs::path, Json> drafts;
};

template <class Component> void SetWhereverHeld(Drafts& drafts, const Json& values) {
    // update replaces the given members whole and leaves the component's other values as they are.
    for (const EntityContainer* const container : engine::Assets::Current().LoadAll<EntityContainer>())
        if (container->GetComponentBluePrint(foundation::typeHash<Component>))
            drafts.ValuesOf<Component>(*container).update(values);
}

void CopyTables(const Sheets& sheets, Drafts& drafts) {
    SetWhereverHeld<WeaponUpgradeComponent>(drafts, {{"defaultData", WriteValue(sheets.weapons)}});
    SetWhereverHeld<BlocksUpgradeDataComponent>(drafts, {{"defaultData", WriteValue(sheets.blocks)}});
    SetWhereverHeld<FortressSheetDataComponent>(drafts, {{"defaultData", WriteValue(sheets.fortresses)}});
    // Energy isn't copied as a table: the last row sets up a component, whose fields then become
    // the defaults. There must be at least one row.
    EnergyUpgradeComponent energy;
    energy.Setup(sheets.energy.back());
    SetWhereverHeld<EnergyUpgradeComponent>(drafts, WriteValue(energy));
}

// A tower block costs what its row of level 0 says, and a weapon what its row of level 0 and stage
// 0 says. Energy takes its last row. Without a matching row there is no price, and CopyPrices
// leaves the old one.
std::optional<int> PriceOf(const EntityContainer& purchase, std::int32_t purchaseId, const Sheets& sheets) {
    if (purchaseId == Identifiers::UpgradeEnergyRegeneration) return sheets.energy.back().UpgradeBaseCost;
    if (purchaseId == Identifiers::AddTowerBlock)
        for (const BlocksUpgradeData& row : sheets.blocks)
            if (row.Level == 0) return row.Cost;
    if (const auto* const goods = purchase.GetComponent<WeaponComponent>(); goods && goods->Weapon)
        for (const WeaponLevelDataContainer& row : sheets.weapons)
            if (row.WeaponId == goods->Weapon->ContainerIndex() && row.Level == 0 && row.LevelStage == 0)
                return row.UpgradeCost;
    return std::nullopt;
}

void CopyPrices(const Sheets& sheets, Drafts& drafts) {
    for (const EntityContainer* const container : engine::Assets::Current().LoadAll<EntityContainer>()) {
        const auto* const tag = container->GetComponent<PurchaseTagComponent>();
        if (!tag || !container->IsHaveComponent<GoldCostComponent>()) continue;   // buttons have the tag, too
        if (const std::optional price = PriceOf(*container, tag->PurchaseId, sheets))
            drafts.ValuesOf<GoldCostComponent>(*container)["value"] = *price;
    }
}

// A file that several locations share gets the numbers of the last of them, because the last location is the one that
// repeats on its defaults.
void CopyLocations(const Sheets& sheets, Drafts& drafts) {
    const LocationSpawnData intervals = MakeStageTable(sheets.intervals);
    LocationEnemyStatsData enemies;
    for (const auto& row : sheets.enemies) enemies.At(row.Location, row.Stage).push_back(row.Stats);

    for (int number = 0; number < std::ssize(Locations().LocationLinks); ++number) {
        const LocationConfigBluePrint& location = Locations().GetLocationConfig(number);
        // order counts the stages as the file lists them, from 0, and is matched with the Stage of
        // the rows. A stage without a row keeps its numbers.
        for (int order = 0; auto& stage : drafts.Of(location)["Stages"]) {
            if (const float* const interval = intervals.Find(number, order)) stage["SpawnInterval"] = *interval;
            if (const auto* const stats = enemies.Find(number, order)) stage["EnemyStats"] = WriteValue(*stats);
            ++order;
        }
        const auto fortresses = FortressesOf(location);
        for (const FortressesData& row : sheets.fortresses)
            if (row.Location == number)
                drafts.ValuesOf<HealthComponent>(*fortresses[static_cast<std::size_t>(row.Order)])["baseValue"] =
                    row.Hp;
    }
}

}   // namespace

std::map<fs::path, std::string> UpdatedDefaults(const Sheets& sheets) {
    // One Drafts serves all three passes, so a file that two of them change still gives one text
    // with both changes.
    Drafts drafts;
    CopyTables(sheets, drafts);
    CopyPrices(sheets, drafts);
    CopyLocations(sheets, drafts);
    return drafts.ChangedTexts();
}

}   // namespace Balance
