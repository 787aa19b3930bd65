/*
 * Carries an ultimate from its start to its end. Execute pays, tags the ability and its weapons,
 * and calls Start; the update adds up the time and calls Attack until the duration is reached; End
 * releases the weapons and untags the ability.
 */
#include "game/systems/Weapons/UltimateAttackSystem.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "framework/engine-binding/actors/Actor.h"
#include "game/systems/Weapons/AbilityCosts.h"

namespace Systems {

void UltimateAttackSystem::InitSystem() { towerWeapons = TowerWeapons(*Owner->World, WeaponId()); }

void UltimateAttackSystem::Execute(Entity* /*owner*/, Entity* /*target*/, bool enable) {
    // Enabling a running ultimate neither pays again nor restarts its time, and disabling an idle
    // one does nothing.
    if (enable == isAttacking) return;
    if (!enable) return End();
    isAttacking = true;
    currentAttackTime = 0;
    PayForUltimate(*Owner, WeaponId());
    Owner->GetOrAddComponent<AbilityInProgressTagComponent>();
    towerWeapons.ForEach([](Entity& weapon) { weapon.GetOrAddComponent<UltimateInProgressTagComponent>(); });
    if (auto* const actions = Owner->GetComponent<ActionsHolderComponent>())
        actions->ExecuteAction(Identifiers::UltimateAttack);
    Start();
}

void UltimateAttackSystem::UpdateLocal() {
    if (!isAttacking) return;
    currentAttackTime += foundation::Clock::DeltaTime();
    // With a duration of 2 and a time of 2.1, progress is 1, not 1.05. A duration of 0 is over at
    // the first update, so nothing is divided by it.
    const bool isOver = currentAttackTime >= Duration();
    try {
        Attack(isOver ? 1 : currentAttackTime / Duration());
    } catch (...) {   // the weapons must be released all the same
        foundation::Log::CurrentExceptionOnce(Owner->NameInLog());
    }
    if (isOver) End();
}

void UltimateAttackSystem::End() {
    isAttacking = false;
    // Visits the weapons there are now, so one added during the ultimate is released too.
    towerWeapons.ForEach([this](Entity& weapon) { Release(weapon); });
    Owner->RemoveComponent<AbilityInProgressTagComponent>();
}

void UltimateAttackSystem::Release(Entity& weapon) { weapon.RemoveComponent<UltimateInProgressTagComponent>(); }

void UltimateAttackSystem::BeforeDispose() {
    if (isAttacking && !IsQuitting()) End();
}

}   // namespace Systems
