/*
 * Looks up, for every weapon that a loaded block offers, its level rows, purchase, upgrade and
 * database entry, all by the weapon's ContainerIndex. The three helpers each stop at the first
 * thing missing and return a phrase for it, or nothing, and FaultsOfOfferedWeapons makes a
 * sentence of each phrase. So a weapon gives at most four lines in one run, and a second gap of
 * the same kind shows only once the first is filled.
 */
#include "tools/balance-sheets/OfferedWeapons.h"

#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/SingleOf.h"

#include <set>

namespace Balance {

using namespace Components;

namespace {

// A weapon is bought at level 0 and begins at level 1. Each further row is reached from the stage or level below.
std::optional<Rank> MissingRow(const ActorContainer& weapon, const WeaponUpgradeComponent& table) {
    // Only the direct predecessor of each row is asked for, since that row, if present, asks for
    // its own. A row of level 3, stage 2 needs 3/1, and one of level 3, stage 0 needs 2/0.
    std::vector<Rank> needed{{0, 0}, {1, 0}};
    for (const WeaponLevelDataContainer& row : table.Rows())
        if (row.WeaponId == weapon.ContainerIndex() && row.Level > 0)
            needed.push_back(row.LevelStage > 0 ? Rank{row.Level, row.LevelStage - 1} : Rank{row.Level - 1, 0});
    for (const Rank rank : needed)
        if (!table.TryGetLevelData(weapon.ContainerIndex(), rank.Level, rank.Stage)) return rank;
    return std::nullopt;
}

std::string MissingPurchase(const ActorContainer& weapon, Core::World& world) {
    // An id of 0 means that the map has no entry for the weapon.
    const std::int32_t id = SingleOf<WeaponToPurchaseMapComponent>(world).TryGetPurchaseId(weapon.ContainerIndex());
    if (id == 0) return "its entry in weaponToPurchaseMap of PurchasesManager.json";
    const Entity* const purchase = SingleOf<PurchaseGlobalHolderComponent>(world).TryGetPurchase(id);
    const auto* const goods = purchase ? purchase->GetComponent<WeaponComponent>() : nullptr;
    // Compares addresses, so the purchase must hold the very container that the block offers.
    if (goods && goods->Weapon.get() == &weapon) return {};
    return "a purchase " + Runhost::NameOfIdentifier(id) + " that sells it, in purchases of PurchasesManager.json";
}

std::string MissingUpgrade(const ActorContainer& weapon, Core::World& world) {
    // The tag's WeaponId is the key of the upgrade lookups below, so it must first agree with the
    // container's own index.
    const auto* const tag = weapon.GetComponent<WeaponTagComponent>();
    if (!tag || tag->WeaponId != weapon.ContainerIndex()) return "its own name as WeaponId of its WeaponTagComponent";
    const auto& button = engine::Assets::Current().Load<EntityContainer>("UpgradeWeaponButton");
    const auto* const upgrades = button.GetComponent<WeaponUpgradeIdHolderComponent>();
    const std::int32_t id = upgrades ? upgrades->TryGetUpgradeId(tag->WeaponId) : 0;
    if (id == 0) return "its entry in weaponIdToUpgradeIds of UpgradeWeaponButton.json";
    const Entity* const upgrade = SingleOf<UpgradesGlobalHolderComponent>(world).TryGetUpgrade(id);
    const auto* const target = upgrade ? upgrade->GetComponent<UpgradeTargetIDComponent>() : nullptr;
    // An entry in the button's map is not enough: the upgrade it leads to must point back at the
    // same weapon.
    if (target && target->TargetID() == tag->WeaponId) return {};
    return "an upgrade " + Runhost::NameOfIdentifier(id) + " that targets it, in upgrades of UpgradeManager.json";
}

}   // namespace

std::vector<std::string> FaultsOfOfferedWeapons(Core::World& world) {
    std::set<std::string> faults;   // several blocks may offer one weapon
    for (const EntityContainer* const block : engine::Assets::Current().LoadAll<EntityContainer>()) {
        const auto* const offer = block->GetComponent<AvailableWeaponsHolderComponent>();
        if (!offer) continue;
        for (const auto& weapon : offer->Weapons()) {
            // An empty phrase means that nothing is lacking, so the helpers' results can be passed
            // on unchecked.
            const auto lacks = [&](const std::string& what) {
                if (!what.empty()) faults.insert(weapon->Name() + " is offered, but lacks " + what);
            };
            if (const std::optional row = MissingRow(*weapon, SingleOf<WeaponUpgradeComponent>(world)))
                lacks("its row of level " + std::to_string(row->Level) + ", stage " + std::to_string(row->Stage) +
                      " in sheets/WeaponUpgrade.csv");
            lacks(MissingPurchase(*weapon, world));
            lacks(MissingUpgrade(*weapon, world));
            if (!SingleOf<TowerWeaponsDataBaseComponent>(world).TryGetWeaponById(weapon->ContainerIndex()))
                lacks("its entry in weapons of DataBases.json");
        }
    }
    // The set also sorts, so the lines about one weapon stand together whatever the order of the
    // blocks.
    return {faults.begin(), faults.end()};
}

}   // namespace Balance
