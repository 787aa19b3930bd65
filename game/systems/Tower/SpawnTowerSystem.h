/*
 * Declares the game state step that builds the tower; the containers for tower and hero and the
 * starting weapon come from injected components.
 */
#pragma once

#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Player, Character] This system spawn tower on field
class SpawnTowerSystem final : public SystemOf<SpawnTowerSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::LoadTowerState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    // Static because it works from the world's single components alone, while LoadHero needs the
    // injected holders below.
    static void LoadBlocks(Entity& tower);
    void LoadHero(Entity& tower);

    Required<TowerPrefabHolderComponent> towerPrefabHolder{this};
    Required<WeaponComponent> startWeapon{this};
};

}   // namespace Systems
