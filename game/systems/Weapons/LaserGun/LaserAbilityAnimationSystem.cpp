/*
 * Keeps a beam component on the gun while its attack is switched on. The command handler stores
 * the switch, adds or removes the component and asks for a redraw. The late update then refreshes
 * the ends of a beam that exists, and does not create one.
 */
#include "game/systems/Weapons/LaserGun/LaserAbilityAnimationSystem.h"

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void LaserAbilityAnimationSystem::CommandReact(const AfterCommand<ExecuteAbilityByTypeCommand>& command) {
    if (command.Value.TypeIndex != Identifiers::FirstSkill || Owner->ContainsMask<UltimateInProgressTagComponent>())
        return;
    isShooting = command.Value.Enable;
    if (!isShooting) return Owner->RemoveComponent<ShowLaserAttackTagComponent>();
    if (!CanAim()) return;
    Aim(Owner->GetOrAddComponent<ShowLaserAttackTagComponent>());
    Owner->World->Command(RedrawLaserCommand{});
}

void LaserAbilityAnimationSystem::UpdateLateLocal() {
    if (!isShooting || Owner->ContainsMask<UltimateInProgressTagComponent>()) return;
    auto* const beam = Owner->GetComponent<ShowLaserAttackTagComponent>();
    // While there is no living target, the beam keeps its last ends.
    if (beam && CanAim()) Aim(*beam);
}

// Aim() dereferences both the muzzle and the target, so call it only after this returns true.
bool LaserAbilityAnimationSystem::CanAim() const { return spawnPoint->Get() && target->CurrentTarget.IsAlive(); }

void LaserAbilityAnimationSystem::Aim(ShowLaserAttackTagComponent& beam) const {
    beam.StartPosition = spawnPoint->Get()->Position();
    beam.EndPosition = AimPointOf(*target->CurrentTarget.Entity);
    beam.VisualStyleId = Identifiers::CommonAttack;
}

}   // namespace Systems
