#include "game/systems/Tower/TowerBuilding.h"

#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/Views/BlockBottomPointMonoComponent.h"
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

namespace {

glm::vec3 TopOfColumn(Entity& tower) {
    const auto* const bottom = tower.GetComponent<BlockBottomPointMonoComponentProviderComponent>();
    glm::vec3 top = bottom && bottom->Get() ? bottom->Get()->GetTransform().Position() : GetPosition(tower);
    for (const AliveEntity& entry : tower.GetOrAddComponent<TowerBlocksHolderComponent>().Blocks)
        if (const Entity* const block = entry.Get()) top.y += HeightOf(*block);
    return top;
}

}   // namespace

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
foundation::Task<Entity*> CreateBlock(AliveEntity tower, const ActorContainer& container, std::optional<int> level) {
    Runhost::Actor* const actor = co_await GetActor(container, tower.Entity->World);
    if (!tower.IsAlive()) {
        actor->VoskDestroy();
        co_return nullptr;
    }
    actor->Object().SetParent(&GetTransform(*tower.Entity).Object());
    actor->GetTransform().SetPosition(TopOfColumn(*tower.Entity));
    if (level) SetBlockLevel(*actor->Entity(), *level);
    InitOrDestroy(*actor);
    co_return actor->Entity();
}

void SetBlockLevel(Entity& block, int level) {
    block.GetOrAddComponent<LevelComponent>().SetValue(level);
    const auto* const table = block.World->GetSingleComponent<BlocksUpgradeDataComponent>();
    const auto* const row = table ? table->TryGetBlocksUpgradeData(level) : nullptr;
    if (row) block.GetOrAddComponent<HealthComponent>().SetupBaseValue(static_cast<float>(row->Hp));
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
static foundation::Task<Entity*> MountWeapon(AliveEntity block, const ActorContainer& container,
                                             std::optional<WeaponData> data) {
    Runhost::Actor* const actor = co_await GetActor(container, block.Entity->World);
    const auto* const holder = block.IsAlive() ? block.Entity->GetComponent<WeaponHolderProviderComponent>() : nullptr;
    if (!holder || !holder->Get()) {
        actor->VoskDestroy();
        co_return nullptr;
    }
    actor->Object().SetParent(&holder->Get()->Object(), Keep::LocalPlacement);

    Entity& weapon = *actor->Entity();
    if (data) {
        weapon.GetOrAddComponent<LevelComponent>().SetValue(data->Level);
        weapon.GetOrAddComponent<LevelStageComponent>().SetValue(data->LevelStage);
    }
    InitOrDestroy(*actor);
    const auto* const table = weapon.World->GetSingleComponent<WeaponUpgradeComponent>();
    const auto* const row =
        data && table ? table->TryGetLevelData(data->WeaponId, data->Level, data->LevelStage) : nullptr;
    if (row) weapon.GetOrAddComponent<DamageComponent>().Setup(row->Damage);

    weapon.GetOrAddComponent<WeaponOwnerComponent>().WeaponOwner = block;
    block.Entity->GetOrAddComponent<CurrentWeaponComponent>().Weapon = &weapon;
    co_return &weapon;
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
foundation::Task<Entity*> CreateWeapon(AliveEntity block, const ActorContainer& container,
                                       std::optional<WeaponData> data) {
    try {
        co_return co_await MountWeapon(block, container, data);
    } catch (const std::exception&) {
        foundation::Log::CurrentException(container.Name());
    }
    co_return nullptr;
}

}   // namespace Systems
