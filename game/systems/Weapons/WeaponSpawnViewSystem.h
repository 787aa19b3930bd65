#pragma once

#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponViewComponents.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"

namespace Systems {

/// [Weapon, Visual] Spawns the view for the weapon's level, and again when the weapon has evolved.
class WeaponSpawnViewSystem final : public SystemOf<WeaponSpawnViewSystem, BaseSpawnViewSystem> {
protected:
    const Prefab* FindView() const override { return views->TryGetView(level->Value()); }
    void Place(engine::Transform& view) const override { view.SetLocalScale({1, 1, 1}); }

private:
    Required<WeaponViewReferenceGameObjectComponent> views{this};
    Required<LevelComponent> level{this};
};

}   // namespace Systems
