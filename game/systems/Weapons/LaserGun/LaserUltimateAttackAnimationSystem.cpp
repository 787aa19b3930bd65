/*
 * Points a gun's beam from its muzzle to the ultimate's attack point, in the ultimate's style, and
 * asks for a redraw at once.
 */
#include "game/systems/Weapons/LaserGun/LaserUltimateAttackAnimationSystem.h"

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"

namespace Systems {

void LaserUltimateAttackAnimationSystem::Show(Entity& weapon) {
    const auto* const muzzle = weapon.GetComponent<SpawnPointMonoComponentProviderComponent>();
    if (!muzzle || !muzzle->Get()) return;
    // A beam left by the gun's own attack is reused, so all three fields are overwritten.
    auto& beam = weapon.GetOrAddComponent<ShowLaserAttackTagComponent>();
    beam.StartPosition = muzzle->Get()->Position();
    beam.EndPosition = AttackPoint();
    beam.VisualStyleId = Identifiers::UltimateAttack;
    Owner->World->Command(RedrawLaserCommand{});
}

}   // namespace Systems
