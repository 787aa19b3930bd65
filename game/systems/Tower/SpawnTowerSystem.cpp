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

using foundation::Task;

namespace {

std::string Missing(std::string_view what, const std::string& which) {
    return "the save names the " + std::string(what) + " " + which + ", which the game's data can't provide";
}

void LogMissing(std::string_view what, int number) { VOSKDebug::LogWarning(Missing(what, std::to_string(number))); }

// The lobby will save the tower without the part, so the file is kept aside first.
void ReportDropped(Core::World& world, std::string_view what, std::int32_t containerId) {
    world.Command(SaveDamagedCommand{Missing(what, VOSKDebug::NameOf(containerId))});
}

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
    if (!weapons || weapons->TryGetLevelData(weapon.WeaponId, weapon.Level, weapon.LevelStage)) return block;
    if (const auto* const nearest = weapons->NearestLevelData(weapon.WeaponId, weapon.Level)) {
        LogMissing(
            "stage " + std::to_string(weapon.LevelStage) + " of " + VOSKDebug::NameOf(weapon.WeaponId) + " at level",
            weapon.Level);
        weapon = {weapon.WeaponId, nearest->Level, nearest->LevelStage};
    }
    return block;
}

}   // namespace

Task<> SpawnTowerSystem::LoadTower(Ref<SpawnTowerSystem> self) {
    Core::World& world = *self->Owner->World;
    const ActorContainer& hero = self->towerPrefabHolder->HeroContainer();
    const ActorContainer* const weapon = self->startWeapon->Weapon.get();

    Runhost::Actor* const actor = co_await GetActor(self->towerPrefabHolder->TowerContainer(), &world);
    const auto* const field = world.GetSingleComponent<FieldInfoComponent>();
    VOSKDebug::AssertNotNull(field, "there is no field for the tower to stand on");
    actor->GetTransform().SetPosition(field->GetTowerPosition(*actor));
    actor->Init();
    if (auto* const camera = world.GetComponentFromSingleTag<MainCameraComponent, CameraFollowOffsetComponent>())
        camera->UpdateOffsetForBattleCamera(*actor, *field);

    const AliveEntity tower = actor->Entity();
    co_await LoadBlocks(tower);
    co_await LoadHero(tower, hero, weapon);
    if (self->IsDisposed || !tower.IsAlive()) co_return;   // the location was left during the load
    world.Command(TowerLoadFinishedCommand{});
    self->EndState();
}

Task<> SpawnTowerSystem::LoadBlocks(AliveEntity tower) {
    Core::World& world = *tower.Entity->World;
    const Ref saved = world.GetSingleComponent<TowerStateComponent>();
    const Ref blocks = world.GetSingleComponent<TowerBlocksDataBaseComponent>();
    const Ref weapons = world.GetSingleComponent<TowerWeaponsDataBaseComponent>();
    if (!saved) co_return;
    saved->StandIns.clear();

    for (const auto& [place, savedBlock] : std::map(saved->BlocksData)) {
        const BlockData data = FitToTables(world, savedBlock);
        const ActorContainer* const container = blocks ? blocks->TryGetBlockById(data.BlockContainerId) : nullptr;
        if (!container) {
            ReportDropped(world, "block container", data.BlockContainerId);
            continue;
        }
        const AliveEntity block = co_await CreateBlock(tower, *container, data.Level);
        if (!block.IsAlive()) co_return;
        auto& counters = block.Entity->GetOrAddComponent<CountersHolderComponent>();
        counters.GetOrAddIntCounter(Identifiers::SellCost).SetValue(data.SellCost);
        tower.Entity->GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*block.Entity);
        KeepSavedRank(*saved, *block.Entity, {savedBlock.Level});

        const WeaponData& savedWeapon = savedBlock.WeaponData;
        Entity* weapon = nullptr;
        if (const ActorContainer* const kind = weapons ? weapons->TryGetWeaponById(savedWeapon.WeaponId) : nullptr)
            weapon = co_await CreateWeapon(block, *kind, data.WeaponData);
        if (!block.IsAlive()) co_return;
        if (weapon)
            KeepSavedRank(*saved, *weapon, {savedWeapon.Level, savedWeapon.LevelStage});
        else if (savedWeapon.WeaponId != 0)
            ReportDropped(world, "weapon container", savedWeapon.WeaponId);
        block.Entity->Command(UpdateVisualToLevelCommand{data.Level});
        block.Entity->Command(PlayAnimationCommand{Identifiers::Appearance});
    }
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
Task<> SpawnTowerSystem::LoadHero(AliveEntity tower, const ActorContainer& hero, const ActorContainer* weapon) {
    if (!tower.IsAlive()) co_return;
    Entity* const block = co_await CreateBlock(tower, hero);
    if (!block) co_return;
    tower.Entity->GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*block);
    if (weapon) co_await CreateWeapon(block, *weapon);
}

}   // namespace Systems
