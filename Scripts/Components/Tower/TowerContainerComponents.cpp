/*
 * Finds containers by their indices and names the fields of the components that hold them. The
 * weapon and block lookups share one linear search over the component's own list, so a container
 * is found only in the lists that include it.
 */
#include "Scripts/Components/Tower/TowerContainerComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

namespace {

const ActorContainer* Find(const std::vector<AssetRef<ActorContainer>>& containers, std::int32_t index) {
    // Compares the index that each container reports, not its position: in a list with indices 12,
    // 7, 9, looking for 7 gives the second entry. Of two equal indices the earlier wins.
    const auto found = std::ranges::find(containers, index, [](const auto& one) { return one->ContainerIndex(); });
    return found == containers.end() ? nullptr : found->get();
}

}   // namespace

FieldTable TowerPrefabHolderComponent::Fields() {
    return foundation::TableOf<&TowerPrefabHolderComponent::towerContainer,
                               &TowerPrefabHolderComponent::heroContainer>();
}

FieldTable TowerBlocksPrefabHolderComponent::Fields() {
    return foundation::TableOf<&TowerBlocksPrefabHolderComponent::blockContainerId>();
}

FieldTable AvailableWeaponsHolderComponent::Fields() {
    return foundation::TableOf<&AvailableWeaponsHolderComponent::weapons>();
}
// Looks only among the weapons offered for this block, so one from the catalogue that is not
// offered here gives null.
const ActorContainer* AvailableWeaponsHolderComponent::TryGetWeaponById(std::int32_t containerIndex) const {
    return Find(weapons, containerIndex);
}

FieldTable TowerBlocksDataBaseComponent::Fields() {
    return foundation::TableOf<&TowerBlocksDataBaseComponent::blocks>();
}
const ActorContainer* TowerBlocksDataBaseComponent::TryGetBlockById(std::int32_t containerId) const {
    return Find(blocks, containerId);
}

FieldTable TowerWeaponsDataBaseComponent::Fields() {
    return foundation::TableOf<&TowerWeaponsDataBaseComponent::weapons>();
}
const ActorContainer* TowerWeaponsDataBaseComponent::TryGetWeaponById(std::int32_t containerId) const {
    return Find(weapons, containerId);
}

}   // namespace Components
