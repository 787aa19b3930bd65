/*
 * Describes the fields of the tower's prefab, weapon and catalogue components, and looks up
 * containers by index. Each TryGet method hands its own list to the shared Find, which walks it
 * from the front, so the order of a list matters only when an index occurs twice.
 */
#include "Scripts/Components/Tower/TowerContainers.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

namespace {

const ActorContainer* Find(const std::vector<AssetRef<ActorContainer>>& containers, std::int32_t index) {
    const auto found = std::ranges::find(containers, index, [](const auto& one) { return one->ContainerIndex(); });
    // The caller gets a plain pointer and no share in the ownership, and must test it, since an
    // index that is not in the list gives null.
    return found == containers.end() ? nullptr : found->get();
}

}   // namespace

FieldTable TowerPrefabHolderComponent::Fields() {
    // Private members can be named here because Fields belongs to the class.
    static constexpr FieldRow rows[] = {Field<&TowerPrefabHolderComponent::towerContainer>(),
                                        Field<&TowerPrefabHolderComponent::heroContainer>()};
    return rows;
}

FieldTable TowerBlocksPrefabHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&TowerBlocksPrefabHolderComponent::blockContainerId>()};
    return rows;
}

FieldTable WeaponComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&WeaponComponent::Weapon>()};
    return rows;
}

FieldTable AvailableWeaponsHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AvailableWeaponsHolderComponent::weapons>()};
    return rows;
}
// The list belongs to one block, while the two databases below exist once per world, so the same
// index can succeed there and give null here.
const ActorContainer* AvailableWeaponsHolderComponent::TryGetWeaponById(std::int32_t containerIndex) const {
    return Find(weapons, containerIndex);
}

FieldTable TowerBlocksDataBaseComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&TowerBlocksDataBaseComponent::blocks>()};
    return rows;
}
const ActorContainer* TowerBlocksDataBaseComponent::TryGetBlockById(std::int32_t containerId) const {
    return Find(blocks, containerId);
}

FieldTable TowerWeaponsDataBaseComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&TowerWeaponsDataBaseComponent::weapons>()};
    return rows;
}
const ActorContainer* TowerWeaponsDataBaseComponent::TryGetWeaponById(std::int32_t containerId) const {
    return Find(weapons, containerId);
}

}   // namespace Components
