/*
 * Builds blocks and weapons from their containers and attaches them to the tower. CreateBlock sets
 * parent, position and level before it starts the actor, and reads the height from the blocks
 * already listed. CreateWeapon runs MountWeapon under a guard, so that a weapon that fails gives
 * null and the caller can go on with its block.
 */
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
    // Falls back to the tower's own position when no view provides a bottom point.
    glm::vec3 top = bottom && bottom->Get() ? bottom->Get()->GetTransform().Position() : GetPosition(tower);
    // Adds up the heights of the listed blocks: a bottom at y = 0.5 with blocks 1 and 1.5 high
    // gives 3. Entries whose entity is gone add nothing.
    for (const AliveEntity& entry : tower.GetOrAddComponent<TowerBlocksHolderComponent>().Blocks)
        if (const Entity* const block = entry.Get()) top.y += HeightOf(*block);
    return top;
}

}   // namespace

Entity* CreateBlock(Entity& tower, const ActorContainer& container, std::optional<int> level) {
    Runhost::Actor& actor = MakeActor(container, tower.World);
    actor.Object().SetParent(&GetTransform(tower).Object());
    actor.GetTransform().SetPosition(TopOfColumn(tower));
    // Given before the actor starts, so that the block's systems find the level and its health
    // already set.
    if (level) SetBlockLevel(*actor.Entity(), *level);
    InitOrDestroy(actor);
    return actor.Entity();
}

void SetBlockLevel(Entity& block, int level) {
    block.GetOrAddComponent<LevelComponent>().SetValue(level);
    const auto* const table = block.World->GetSingleComponent<BlocksUpgradeDataComponent>();
    const auto* const row = table ? table->TryGetBlocksUpgradeData(level) : nullptr;
    // A level without a row is still stored on the block, but its health stays as it was.
    if (row) block.GetOrAddComponent<HealthComponent>().SetupBaseValue(static_cast<float>(row->Hp));
}

static Entity* MountWeapon(Entity& block, const ActorContainer& container, std::optional<WeaponData> data) {
    const auto* const holder = block.GetComponent<WeaponHolderProviderComponent>();
    // Checked before an actor is made, so a block that can't hold a weapon leaves nothing behind.
    if (!holder || !holder->Get()) return nullptr;
    Runhost::Actor& actor = MakeActor(container, block.World);
    // Keeps the local offset, so the weapon sits relative to the holder and not where it was
    // created.
    actor.Object().SetParent(&holder->Get()->Object(), Keep::LocalPlacement);

    Entity& weapon = *actor.Entity();
    if (data) {
        // Level and stage are in place before the start below; the damage follows after it, from
        // the table's row for exactly this level and stage.
        weapon.GetOrAddComponent<LevelComponent>().SetValue(data->Level);
        weapon.GetOrAddComponent<LevelStageComponent>().SetValue(data->LevelStage);
    }
    InitOrDestroy(actor);
    const auto* const table = weapon.World->GetSingleComponent<WeaponUpgradeComponent>();
    const auto* const row =
        data && table ? table->TryGetLevelData(data->WeaponId, data->Level, data->LevelStage) : nullptr;
    if (row) weapon.GetOrAddComponent<DamageComponent>().Setup(row->Damage);

    // Block and weapon refer to each other, so code that replaces a weapon has to keep both links
    // in step.
    weapon.GetOrAddComponent<WeaponOwnerComponent>().WeaponOwner = &block;
    block.GetOrAddComponent<CurrentWeaponComponent>().Weapon = &weapon;
    return &weapon;
}

Entity* CreateWeapon(Entity& block, const ActorContainer& container, std::optional<WeaponData> data) {
    Entity* weapon = nullptr;
    // The result is assigned only when MountWeapon returns, so a mount that breaks off leaves it
    // null.
    foundation::Log::Guard(container.Name(), [&] { weapon = MountWeapon(block, container, data); });
    return weapon;
}

}   // namespace Systems
