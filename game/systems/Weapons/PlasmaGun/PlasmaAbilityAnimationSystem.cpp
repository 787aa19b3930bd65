/*
 * Drives the gun's effects and skeleton animation from commands, and its ultimate effects from a
 * tag that is checked in each update. The handles are collected when the view is ready and dropped
 * on reset. While the stored ultimate flag is set, commands for the gun's own attack are ignored.
 */
#include "game/systems/Weapons/PlasmaGun/PlasmaAbilityAnimationSystem.h"

#include "Scripts/Components/Presentation/Views/VisualStyle.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"

namespace Systems {

void PlasmaAbilityAnimationSystem::InitAfterViewLocal() {
    fxOnView = Actor->TryGetComponents<IPlayFX>();
    weaponSpineAnimation = Actor->TryGetComponent<WeaponSpineAnimationMonoComponent>(true);
    PlayEffects(false);
    animations->Play(weaponSpineAnimation.get(), Identifiers::Idle);
    isUltimate = Owner->ContainsMask<UltimateInProgressTagComponent>();
}

void PlasmaAbilityAnimationSystem::ResetLocal() {
    isShooting = isUltimate = false;
    fxOnView.clear();
    weaponSpineAnimation = {};
}

void PlasmaAbilityAnimationSystem::UpdateLocal() {
    // Only a change of the tag gets past this line, so flipping the flag below always brings it
    // level with the tag.
    if (Owner->ContainsMask<UltimateInProgressTagComponent>() == isUltimate) return;
    isUltimate = !isUltimate;
    // Effects without a style fail the cast and keep their look. They are still played below.
    for (const auto& fx : fxOnView)
        if (auto* const styled = dynamic_cast<IHaveVisualStyle*>(fx.get()))
            styled->SetVisualStyle(isUltimate ? Identifiers::UltimateAttack : Identifiers::CommonAttack);
    PlayEffects(isUltimate);
}

void PlasmaAbilityAnimationSystem::CommandReact(const AfterCommand<ExecuteAbilityByTypeCommand>& command) {
    const bool enable = command.Value.Enable;
    // A repeated command with the same state is dropped, so it does not restart the effects or the
    // animation.
    if (command.Value.TypeIndex != Identifiers::FirstSkill || isUltimate || enable == isShooting) return;
    isShooting = enable;
    PlayEffects(enable);
    if (enable)
        animations->Play(weaponSpineAnimation.get(), Identifiers::Attack);
    else
        animations->Stop(weaponSpineAnimation.get(), Identifiers::Attack);
}

void PlasmaAbilityAnimationSystem::CommandGlobalReact(const BattleHasBegunCommand&) {
    animations->Play(weaponSpineAnimation.get(), Identifiers::Loop);
}

void PlasmaAbilityAnimationSystem::PlayEffects(bool enable) {
    for (const auto& fx : fxOnView)
        if (fx) fx->Play(enable);
}

}   // namespace Systems
