/*
 * Answers each hit on a living unit with a flash, and with a global ShowDamageCommand when the
 * cooldown allows. The view's parts are looked up again in InitAfterView.
 */
#include "game/systems/UI/Overlays/ShowDamageUnitSystem.h"

#include "Scripts/Commands/Overlays.h"
#include "Scripts/Components/UI/DamageNumberComponents.h"
#include "foundation/Clock.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"

namespace Systems {

void ShowDamageUnitSystem::InitSystem() {
    // Without this component the cooldown stays 0, and each hit may show a number.
    if (const auto* const cooldown = Owner->GetComponent<ShowDamageCooldownComponent>())
        showDamageCooldown = cooldown->Cooldown;
    InitAfterView();
}

void ShowDamageUnitSystem::InitAfterView() {
    damagedFX = Actor->TryGetComponents<IDamageFX>();
    damageShowingPoint = Actor->TryGetComponent<DamageShowingPointMonoComponent>(true);
}

void ShowDamageUnitSystem::UpdateLocal() {
    if (currentShowDamageCooldown > 0) currentShowDamageCooldown -= foundation::Clock::DeltaTime();
}

void ShowDamageUnitSystem::CommandReact(const DamageCommand<float>& command) {
    if (!IsAliveAndNotDead(Owner)) return;
    for (const Handle<IDamageFX>& flash : damagedFX)
        if (flash) flash->PlayAnimation();

    // Damage during the cooldown is not added up: with 0.5 seconds, hits of 10 and 5 at 0 and 0.2
    // seconds show just the 10.
    if (currentShowDamageCooldown > 0 || !damageShowingPoint) return;
    Owner->World->Command(ShowDamageCommand{command.DamageValue, damageShowingPoint->Position()});
    currentShowDamageCooldown = showDamageCooldown;
}

}   // namespace Systems
