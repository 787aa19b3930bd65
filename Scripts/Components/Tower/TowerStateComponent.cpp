#include "Scripts/Components/Tower/TowerStateComponent.h"

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;

namespace {

using StandIns = std::vector<TowerStateComponent::StandIn>;

Rank RankToRecord(const Entity& part, const StandIns& standIns) {
    const Rank rank = RankOf(part);
    // An entry counts only while the part still has the rank it was given. If level 9 was saved
    // and 5 is played, 9 is recorded; after an upgrade to 6 the entry no longer matches, and 6 is.
    for (const auto& standIn : standIns)
        if (standIn.Part.Get() == &part && standIn.Played == rank) return standIn.Saved;
    return rank;
}

WeaponData RecordWeapon(const Entity& block, const StandIns& standIns) {
    const auto* const current = block.GetComponent<CurrentWeaponComponent>();
    const Entity* const weapon = current ? current->Weapon.Get() : nullptr;
    if (!IsAlive(weapon)) return {};
    const Rank rank = RankToRecord(*weapon, standIns);
    return {weapon->GetContainerIndex(), rank.Level, rank.Stage};
}

BlockData RecordBlock(const Entity& block, const StandIns& standIns) {
    const auto* const counters = block.GetComponent<CountersHolderComponent>();
    // Of a block's rank only the level is kept, while a weapon's record has the stage too. A block
    // without a sell cost counter records 0.
    return {block.GetContainerIndex(), RankToRecord(block, standIns).Level,
            counters ? counters->TryGetValue<int>(Identifiers::SellCost).value_or(0) : 0,
            RecordWeapon(block, standIns)};
}

}   // namespace

void TowerStateComponent::BeforeSync() {
    const Core::World& world = EntityManager::Default();
    const auto* const gameState = world.GetSingleComponent<GameStateComponent>();
    const auto* const tower = world.GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    // Leaves before the clearing below, so outside the lobby the earlier record stays whole.
    if (!gameState || !gameState->IsNeededState(Identifiers::WaitForStartBattleState) || !tower) return;

    // Without this, places that are no longer occupied would keep their old records.
    BlocksData.clear();
    // The place counts dead entries and the hero too. If the entry at 1 is dead, the blocks around
    // it are still recorded at 0 and 2, and 1 stays free.
    for (int place = 0; const AliveEntity& entry : tower->Blocks) {
        const Entity* const block = entry.Get();
        if (!block)
            VOSKDebug::LogError("Block is not alive " + std::to_string(place));
        else if (!block->ContainsMask<HeroTagComponent>())
            BlocksData[place] = RecordBlock(*block, StandIns);
        ++place;
    }
}

FieldTable WeaponData::Fields() {
    return foundation::TableOf<Keyed<Saved<&WeaponData::WeaponId>, 0>, Keyed<Saved<&WeaponData::Level>, 1>,
                               Keyed<Saved<&WeaponData::LevelStage>, 2>>();
}

FieldTable BlockData::Fields() {
    return foundation::TableOf<Keyed<Saved<&BlockData::BlockContainerId>, 0>, Keyed<Saved<&BlockData::Level>, 1>,
                               Keyed<Saved<&BlockData::SellCost>, 2>, Keyed<Saved<&BlockData::WeaponData>, 3>>();
}

FieldTable TowerStateComponent::Fields() {
    // StandIns is not listed, so the saved form holds only the blocks.
    return foundation::TableOf<Keyed<Saved<foundation::Runtime<&TowerStateComponent::BlocksData>>, 0>>();
}

}   // namespace Components
