/*
 * Moves a weapon to the next row of its table, by stage within a level or on to a new level. The
 * weapon's block matters throughout: it must stand in the tower for the step to be allowed, and it
 * gathers the gold in its sell cost.
 */
#include "game/systems/Economy/Upgrades/UpgradeTowerWeaponSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Services/ShopAnalytics.h"

namespace Systems {

namespace {

Entity* BlockOf(const Entity& weapon) {
    const auto* const owner = weapon.GetComponent<WeaponOwnerComponent>();
    return owner ? owner->WeaponOwner.Get() : nullptr;
}

}   // namespace

void UpgradeTowerWeaponSystem::ListPrices() {
    // The table holds rows for other weapons too. A price is listed under both level and stage, so
    // each stage can have its own.
    for (const WeaponLevelDataContainer& row : table->Rows())
        if (row.WeaponId == kind->TargetID()) AddPrice({row.Level, row.LevelStage}, row.UpgradeCost);
}

bool UpgradeTowerWeaponSystem::HasNextStep(const Entity& weapon) const {
    // A weapon without a block gives null here, which has place -1 and refuses the step.
    return PlaceInTower(BlockOf(weapon)) >= 0 && table->TryGetNextStep(kind->TargetID(), RankOf(weapon));
}

void UpgradeTowerWeaponSystem::TakeStep(Entity& weapon, int paid) {
    const Rank rank = RankOf(weapon);
    // HasNextStep has passed by now, so both this row and the block below exist.
    const WeaponLevelDataContainer next = *table->TryGetNextStep(kind->TargetID(), rank);
    // From level 1, a next row of level 2 is an evolution, while one that stays at level 1 is an
    // upgrade. Only an evolution respawns the view.
    const bool isEvolution = next.Level > rank.Level;
    Entity& block = *BlockOf(weapon);
    EntityManager::Command(
        WeaponStepEvent(isEvolution ? "evolution_weapon" : "upgrade_weapon", block, kind->TargetID(), paid, rank));

    weapon.GetOrAddComponent<DamageComponent>().SetValue(next.Damage);
    weapon.GetOrAddComponent<LevelComponent>().SetValue(next.Level);
    weapon.GetOrAddComponent<LevelStageComponent>().SetValue(next.LevelStage);
    AddSellCost(block, paid);
    weapon.Command(PlayAnimationCommand{isEvolution ? Identifiers::Evolution : Identifiers::Upgrade});
    if (isEvolution) weapon.Command(RespawnViewCommand{});
}

}   // namespace Systems
