/*
 * Turns each gun that takes part in the ultimate about the z axis, then lets the derived class
 * show it.
 */
#include "game/systems/Weapons/SweepAnimationSystem.h"

#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "framework/core/World.h"

#include <cmath>

#include <glm/trigonometric.hpp>

namespace Systems {

// The last argument limits the set to weapons with the ultimate's tag, so released guns are left
// alone.
void SweepAnimationSystem::InitSystem() { weapons = TowerWeapons(*Owner->World, WeaponId(), true); }

void SweepAnimationSystem::PriorityLateUpdateLocal() {
    weapons.ForEach([this](Entity& weapon) {
        const auto* const provider = weapon.GetComponent<WeaponRotatorProviderComponent>();
        if (!provider || !provider->Get()) return;
        Transform& rotator = provider->Get()->GetTransform();
        const glm::vec3 direction = AttackPoint() - rotator.Position();
        // A point 2 to the right of the rotator and 2 above it gives 45 degrees.
        rotator.SetEulerAngles({0, 0, glm::degrees(std::atan2(direction.y, direction.x))});
        Show(weapon);
    });
}

}   // namespace Systems
