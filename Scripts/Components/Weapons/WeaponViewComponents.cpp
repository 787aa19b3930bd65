#include "Scripts/Components/Weapons/WeaponViewComponents.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable WeaponViewReferenceGameObjectComponent::LevelToWeaponView::Fields() {
    static constexpr FieldRow rows[] = {Field<&LevelToWeaponView::Level>(), Field<&LevelToWeaponView::ViewReference>()};
    return rows;
}

FieldTable WeaponViewReferenceGameObjectComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&WeaponViewReferenceGameObjectComponent::levelToWeaponViews>()};
    return rows;
}

const Prefab* WeaponViewReferenceGameObjectComponent::TryGetView(int level) const {
    const auto found = std::ranges::find(levelToWeaponViews, level, &LevelToWeaponView::Level);
    return found == levelToWeaponViews.end() ? nullptr : found->ViewReference.get();
}

FieldTable WeaponUpgradeVisualHolderComponent::LevelToActorContainer::Fields() {
    static constexpr FieldRow rows[] = {Field<&LevelToActorContainer::Level>(),
                                        Field<&LevelToActorContainer::ActorContainer>()};
    return rows;
}

FieldTable WeaponUpgradeVisualHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&WeaponUpgradeVisualHolderComponent::levelToActorContainers>()};
    return rows;
}

const ActorContainer* WeaponUpgradeVisualHolderComponent::TryGetActorContainer(int level) const {
    const auto found = std::ranges::find(levelToActorContainers, level, &LevelToActorContainer::Level);
    return found == levelToActorContainers.end() ? nullptr : found->ActorContainer.get();
}

}   // namespace Components
