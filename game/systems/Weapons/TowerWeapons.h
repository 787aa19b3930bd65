// The living weapons of one kind on the tower. The set is brought up to date for each ForEach.
#pragma once

#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/Filter.h"

#include <cstdint>

namespace Systems {

class TowerWeapons {
public:
    TowerWeapons() = default;
    TowerWeapons(Core::World& world, std::int32_t weaponId, bool onlyInUltimate = false);

    template <class Visit> void ForEach(Visit visit) const {
        weapons->ForceUpdateFilter();
        for (Entity& weapon : *weapons)
            if (weapon.GetComponent<WeaponTagComponent>()->WeaponId == weaponId) visit(weapon);
    }

private:
    EntitiesFilter* weapons = nullptr;
    std::int32_t weaponId = 0;
};

}   // namespace Systems
