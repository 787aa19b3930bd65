// What the tower is made from. Saves name blocks and weapons by the indices of their containers, and find them here.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

class TowerPrefabHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer& TowerContainer() const { return *towerContainer; }
    const ActorContainer& HeroContainer() const { return *heroContainer; }

private:
    foundation::Needed<AssetRef<ActorContainer>> towerContainer, heroContainer;
};

class TowerBlocksPrefabHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t BlockContainerId() const { return blockContainerId ? blockContainerId->ContainerIndex() : 0; }

private:
    AssetRef<EntityContainer> blockContainerId;   // what a player buys
};

class AvailableWeaponsHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer* TryGetWeaponById(std::int32_t containerIndex) const;   // null when there is none

private:
    std::vector<AssetRef<ActorContainer>> weapons;   // that can be bought for its block
};

class TowerBlocksDataBaseComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    const ActorContainer* TryGetBlockById(std::int32_t containerId) const;   // null when there is none

private:
    std::vector<AssetRef<ActorContainer>> blocks;
};

class TowerWeaponsDataBaseComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    const ActorContainer* TryGetWeaponById(std::int32_t containerId) const;   // null when there is none

private:
    std::vector<AssetRef<ActorContainer>> weapons;
};

}   // namespace Components
