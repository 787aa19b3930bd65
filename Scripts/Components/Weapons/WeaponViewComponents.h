#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

/// [Weapon, Visual] The view prefab for each level of a weapon; WeaponSpawnViewSystem chooses from it.
class WeaponViewReferenceGameObjectComponent final : public BaseComponent {
public:
    struct LevelToWeaponView {
        static FieldTable Fields();
        int Level = 0;
        foundation::Needed<AssetRef<Prefab>> ViewReference;
    };

    static FieldTable Fields();
    const Prefab* TryGetView(int level) const;   // null for a level that isn't listed

private:
    std::vector<LevelToWeaponView> levelToWeaponViews;
};

/// [Weapon, Upgrade] The container that a weapon becomes at each level of its evolution.
class WeaponUpgradeVisualHolderComponent final : public BaseComponent {
public:
    struct LevelToActorContainer {
        static FieldTable Fields();
        int Level = 0;
        foundation::Needed<AssetRef<Runhost::ActorContainer>> ActorContainer;
    };

    static FieldTable Fields();
    const ActorContainer* TryGetActorContainer(int level) const;   // null for a level that isn't listed

private:
    std::vector<LevelToActorContainer> levelToActorContainers;
};

}   // namespace Components
