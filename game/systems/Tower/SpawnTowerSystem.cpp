/*
 * Rebuilds the tower from the player's saved state when the game reaches the state for loading it.
 * ProcessState puts the tower's actor on the field, LoadBlocks recreates the saved blocks with
 * their weapons, and LoadHero comes last because each new block goes on top of those already
 * listed. Saved data passes through FitToTables first. Ranks that had to change are kept in the
 * saved state's StandIns, and parts that can't be built are reported and skipped.
 */
#include "game/systems/Tower/SpawnTowerSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Presentation/Camera/CameraComponents.h"
#include "Scripts/Components/Presentation/Camera/CameraFollowOffsetComponent.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "framework/core/World.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "game/systems/Tower/TowerBuilding.h"

namespace Systems {

namespace {

std::string Missing(std::string_view what, const std::string& which) {
    return "the save names the " + std::string(what) + " " + which + ", which the game's data can't provide";
}

void LogMissing(std::string_view what, int number) { VOSKDebug::LogWarning(Missing(what, std::to_string(number))); }

// The lobby will save the tower without the part, so the file is kept aside first.
void ReportDropped(Core::World& world, std::string_view what, std::int32_t containerId) {
    world.Command(SaveDamagedCommand{Missing(what, VOSKDebug::NameOf(containerId))});
}

// Compares the rank the part was really given with the saved one, so call it only once the part is
// built. If the save says level 12 and the tables end at 10, the entry holds the part, 10 and 12;
// with equal ranks nothing is stored.
void KeepSavedRank(TowerStateComponent& state, Entity& part, Rank saved) {
    if (RankOf(part) != saved) state.StandIns.push_back({&part, RankOf(part), saved});
}

// A sheet may be mistyped, out of reach or newer than the save. A level that the tables lack is played as the nearest
// one that they have.
BlockData FitToTables(const Core::World& world, BlockData block) {
    block.SellCost = std::max(block.SellCost, 0);

    const auto* const blocks = world.GetSingleComponent<BlocksUpgradeDataComponent>();
    if (blocks && blocks->NearestLevel(block.Level) != block.Level) {
        LogMissing("block level", block.Level);
        block.Level = blocks->NearestLevel(block.Level);
    }

    WeaponData& weapon = block.WeaponData;
    const auto* const weapons = world.GetSingleComponent<WeaponUpgradeComponent>();
    // Without the table there is nothing to compare with, and with an exact match nothing to
    // change, so the weapon stays as saved.
    if (!weapons || weapons->TryGetLevelData(weapon.WeaponId, weapon.Level, weapon.LevelStage)) return block;
    // If the table offers no nearest level for this weapon either, its data stays as saved and
    // LoadBlocks still tries to build it.
    if (const auto* const nearest = weapons->NearestLevelData(weapon.WeaponId, weapon.Level)) {
        LogMissing(
            "stage " + std::to_string(weapon.LevelStage) + " of " + VOSKDebug::NameOf(weapon.WeaponId) + " at level",
            weapon.Level);
        // Level and stage are taken from the same row, because the saved stage need not exist at
        // the new level.
        weapon = {weapon.WeaponId, nearest->Level, nearest->LevelStage};
    }
    return block;
}

}   // namespace

void SpawnTowerSystem::ProcessState(std::int32_t, std::int32_t) {
    Core::World& world = *Owner->World;
    Runhost::Actor& actor = MakeActor(towerPrefabHolder->TowerContainer(), &world);
    const auto* const field = world.GetSingleComponent<FieldInfoComponent>();
    VOSKDebug::AssertNotNull(field, "there is no field for the tower to stand on");
    // Set before Init, so that whatever reads the transform while starting finds the tower already
    // in its place.
    actor.GetTransform().SetPosition(field->GetTowerPosition(actor));
    actor.Init();
    if (auto* const camera = world.GetComponentFromSingleTag<MainCameraComponent, CameraFollowOffsetComponent>())
        camera->UpdateOffsetForBattleCamera(actor, *field);

    LoadBlocks(*actor.Entity());
    LoadHero(*actor.Entity());
    // Listeners such as TowerDistanceSystem take the tower's position when they hear this, so it
    // must follow the placing.
    world.Command(TowerLoadFinishedCommand{});
    EndState();
}

void SpawnTowerSystem::LoadBlocks(Entity& tower) {
    Core::World& world = *tower.World;
    auto* const saved = world.GetSingleComponent<TowerStateComponent>();
    const auto* const blocks = world.GetSingleComponent<TowerBlocksDataBaseComponent>();
    const auto* const weapons = world.GetSingleComponent<TowerWeaponsDataBaseComponent>();
    // Without a saved state the tower gets no blocks, and the hero stands on it alone.
    if (!saved) return;
    // The old entries refer to parts of a tower built earlier, so they go before new ones are
    // added.
    saved->StandIns.clear();

    for (const auto& [place, savedBlock] : saved->BlocksData) {
        const BlockData data = FitToTables(world, savedBlock);
        const ActorContainer* const container = blocks ? blocks->TryGetBlockById(data.BlockContainerId) : nullptr;
        Entity* const block = container ? CreateBlock(tower, *container, data.Level) : nullptr;
        if (!block) {
            // The block's weapon is skipped along with it. The next block closes the gap, since it
            // is placed by the blocks in the list and not by its saved place.
            ReportDropped(world, "block container", data.BlockContainerId);
            continue;
        }
        auto& counters = block->GetOrAddComponent<CountersHolderComponent>();
        counters.GetOrAddIntCounter(Identifiers::SellCost).SetValue(data.SellCost);
        // Must happen before the next block is created: CreateBlock finds the top of the column by
        // adding up the blocks in this list.
        tower.GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*block);
        // The comparison uses the saved level, not the fitted one in data, or a changed level
        // would go unnoticed.
        KeepSavedRank(*saved, *block, {savedBlock.Level});

        const WeaponData& savedWeapon = savedBlock.WeaponData;
        const ActorContainer* const kind = weapons ? weapons->TryGetWeaponById(savedWeapon.WeaponId) : nullptr;
        // Null both for an unknown weapon id and for a weapon that could not be mounted; the two
        // are reported alike. An id of 0 stands for a block without a weapon, so it is not
        // reported.
        if (Entity* const weapon = kind ? CreateWeapon(*block, *kind, data.WeaponData) : nullptr)
            KeepSavedRank(*saved, *weapon, {savedWeapon.Level, savedWeapon.LevelStage});
        else if (savedWeapon.WeaponId != 0)
            ReportDropped(world, "weapon container", savedWeapon.WeaponId);
        block->Command(UpdateVisualToLevelCommand{data.Level});
        block->Command(PlayAnimationCommand{Identifiers::Appearance});
    }
}

void SpawnTowerSystem::LoadHero(Entity& tower) {
    Entity* const hero = CreateBlock(tower, towerPrefabHolder->HeroContainer());
    if (!hero) return;
    tower.GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*hero);
    if (startWeapon->Weapon) CreateWeapon(*hero, *startWeapon->Weapon);
}

}   // namespace Systems
