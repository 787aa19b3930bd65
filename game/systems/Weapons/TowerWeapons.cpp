/*
 * Picks out living weapons that are parts of the tower. The filter does not know the weapon id, so
 * ForEach compares it for each weapon.
 */
#include "game/systems/Weapons/TowerWeapons.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"

namespace Systems {

TowerWeapons::TowerWeapons(Core::World& world, std::int32_t weaponId, bool onlyInUltimate) : weaponId(weaponId) {
    auto wanted = Filter::Get<WeaponTagComponent, TowerPartTagComponent>();
    if (onlyInUltimate) wanted.Add(foundation::typeHash<UltimateInProgressTagComponent>);
    // Only the address is kept, so the filter must outlive this object.
    weapons = &world.GetFilter(wanted, Filter::Get<IsDeadTagComponent>());
}

}   // namespace Systems
