#include "game/systems/Tower/SpawnTowerSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Presentation/CameraComponents.h"
#include "Scripts/Components/Presentation/CameraFollowOffsetComponent.h"
#include "Scripts/Components/Presentation/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/World.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "game/systems/Tower/TowerBuilding.h"

namespace Systems {

using foundation::Task;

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
    if (!saved || !blocks || !weapons) co_return;

    for (const auto& [place, data] : std::map(saved->BlocksData)) {
        const ActorContainer* const container = blocks->TryGetBlockById(data.BlockContainerId);
        if (!container) continue;
        const AliveEntity block = co_await CreateBlock(tower, *container, data.Level);
        if (!block.IsAlive()) co_return;
        auto& counters = block.Entity->GetOrAddComponent<CountersHolderComponent>();
        counters.GetOrAddIntCounter(Identifiers::SellCost).SetValue(data.SellCost);
        tower.Entity->GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*block.Entity);

        if (const ActorContainer* const weapon = weapons->TryGetWeaponById(data.WeaponData.WeaponId))
            co_await CreateWeapon(block, *weapon, data.WeaponData);
        if (!block.IsAlive()) co_return;
        block.Entity->Command(UpdateVisualToLevelCommand{data.Level});
        block.Entity->Command(PlayAnimationCommand{Identifiers::Appearance});
    }
}

Task<> SpawnTowerSystem::LoadHero(AliveEntity tower, const ActorContainer& hero, const ActorContainer* weapon) {
    if (!tower.IsAlive()) co_return;
    Entity* const block = co_await CreateBlock(tower, hero);
    if (!block) co_return;
    tower.Entity->GetOrAddComponent<TowerBlocksHolderComponent>().AddBlock(*block);
    if (weapon) co_await CreateWeapon(block, *weapon);
}

}   // namespace Systems
