/*
 * Turns view set-up, ability commands and the start of battle into animations of one weapon. The
 * base class finds the skeleton and plays on it, and the two derived classes decide when the loop
 * begins.
 */
#include "game/systems/Weapons/WeaponAnimationSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

void BaseWeaponAnimationSystem::InitAfterView() {
    // InitSystem comes here too, so the weapon is looked up both then and when the view arrives.
    weapon = Actor ? Actor->TryGetComponent<WeaponSpineAnimationMonoComponent>(true) : nullptr;
    Play(Identifiers::Idle);
}

void BaseWeaponAnimationSystem::CommandReact(const ExecuteAbilityByTypeCommand& command) {
    if (command.Enable)
        Play(command.TypeIndex);
    else
        animations->Stop(weapon.get(), command.TypeIndex);
}

void WeaponAnimationSystem::CommandReact(const ExecuteAbilityByTypeCommand& command) {
    // Ability commands that come before the view is ready are dropped, not replayed.
    if (Owner->ContainsMask<ViewReadyTagComponent>()) BaseWeaponAnimationSystem::CommandReact(command);
}

void WeaponAnimationSystem::CommandGlobalReact(const BattleHasBegunCommand&) { Play(Identifiers::Loop); }

void HeroWeaponAnimationSystem::InitAfterView() {
    BaseWeaponAnimationSystem::InitAfterView();
    Play(Identifiers::Loop);
}

}   // namespace Systems
