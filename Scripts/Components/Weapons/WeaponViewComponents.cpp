/*
 * Finds the asset that belongs to a weapon's level: a view prefab in one component, an actor
 * container in the other. The Fields tables name the members of each holder and of its rows, and
 * the lookups search those same lists.
 */
#include "Scripts/Components/Weapons/WeaponViewComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable WeaponViewReferenceGameObjectComponent::LevelToWeaponView::Fields() {
    return foundation::TableOf<&LevelToWeaponView::Level, &LevelToWeaponView::ViewReference>();
}

FieldTable WeaponViewReferenceGameObjectComponent::Fields() {
    return foundation::TableOf<&WeaponViewReferenceGameObjectComponent::levelToWeaponViews>();
}

// Only an exact match counts: with rows for levels 1 and 2, level 3 gives null, not the view of
// level 2. If a level is listed twice, the first row wins.
const Prefab* WeaponViewReferenceGameObjectComponent::TryGetView(int level) const {
    const auto found = std::ranges::find(levelToWeaponViews, level, &LevelToWeaponView::Level);
    return found == levelToWeaponViews.end() ? nullptr : found->ViewReference.get();
}

FieldTable WeaponUpgradeVisualHolderComponent::LevelToActorContainer::Fields() {
    return foundation::TableOf<&LevelToActorContainer::Level, &LevelToActorContainer::ActorContainer>();
}

FieldTable WeaponUpgradeVisualHolderComponent::Fields() {
    return foundation::TableOf<&WeaponUpgradeVisualHolderComponent::levelToActorContainers>();
}

const ActorContainer* WeaponUpgradeVisualHolderComponent::TryGetActorContainer(int level) const {
    const auto found = std::ranges::find(levelToActorContainers, level, &LevelToActorContainer::Level);
    return found == levelToActorContainers.end() ? nullptr : found->ActorContainer.get();
}

}   // namespace Components
