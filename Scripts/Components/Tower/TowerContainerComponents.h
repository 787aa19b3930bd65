// What the tower is made from. Saves name blocks and weapons by the indices of their containers, and find them here.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

/// [Tower, Holder] The containers from which SpawnTowerSystem makes the chassis and the hero.
class TowerPrefabHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer& TowerContainer() const { return *towerContainer; }
    const ActorContainer& HeroContainer() const { return *heroContainer; }

private:
    foundation::Needed<AssetRef<ActorContainer>> towerContainer, heroContainer;
};

/// [Tower, Holder] Names the block that a purchase adds to the tower.
class TowerBlocksPrefabHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t BlockContainerId() const { return blockContainerId ? blockContainerId->ContainerIndex() : 0; }

private:
    foundation::Needed<AssetRef<EntityContainer>> blockContainerId;
};

/// [Tower, Weapon, Holder] The weapons that the player can buy for this block.
class AvailableWeaponsHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer* TryGetWeaponById(std::int32_t containerIndex) const;         // null when there is none
    const std::vector<AssetRef<ActorContainer>>& Weapons() const { return weapons; }   // in the order of their buttons

private:
    std::vector<AssetRef<ActorContainer>> weapons;
};

/// [Tower, Database] The catalogue in which saved and bought blocks find their containers.
class TowerBlocksDataBaseComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    const std::vector<AssetRef<ActorContainer>>& Blocks() const { return blocks; }
    const ActorContainer* TryGetBlockById(std::int32_t containerId) const;   // null when there is none

private:
    std::vector<AssetRef<ActorContainer>> blocks;
};

/// [Tower, Weapon, Database] The catalogue in which saved weapons find their containers.
class TowerWeaponsDataBaseComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    const std::vector<AssetRef<ActorContainer>>& Weapons() const { return weapons; }
    const ActorContainer* TryGetWeaponById(std::int32_t containerId) const;   // null when there is none

private:
    std::vector<AssetRef<ActorContainer>> weapons;
};

}   // namespace Components
