/*
 * Turns the wheels each frame and plays the loop or charging animation of the disc's skeleton. The
 * view hook collects the handles that the update and both command reactions work on, and a reset
 * drops them. Until the owner has the ready tag, the update and the commands do nothing.
 */
#include "game/systems/Weapons/Saw/DiscAnimationSystem.h"

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

void DiscAnimationSystem::InitAfterViewLocal() {
    wheels = Actor->TryGetComponents<WheelMonoComponent>();
    // SetScaleCommand changes these same transforms, so each view starts at full size whatever
    // scale its wheels come with.
    for (const auto& wheel : wheels) wheel->GetTransform().SetLocalScale({1, 1, 1});
    const auto* const disc = Actor->TryGetComponent<DiscViewTagMonoComponent>(true);
    discSkeletonAnimator = disc ? disc->Object().Get<WeaponSpineAnimationMonoComponent>() : nullptr;
    animations->Play(discSkeletonAnimator.get(), Identifiers::DiscLoop);
}

void DiscAnimationSystem::ResetLocal() {
    wheels.clear();
    discSkeletonAnimator = {};
}

bool DiscAnimationSystem::HasReadyView() const { return Owner->ContainsMask<ViewReadyTagComponent>(); }

float DiscAnimationSystem::SpinFactor() const {
    // Tested first, so the ultimate wins over the battle. A counter of 100 and a frame of 0.02
    // seconds turn the wheel by 10 in an ultimate, 5 in battle and 2 otherwise.
    if (Owner->ContainsMask<UltimateInProgressTagComponent>()) return 5;
    return gameState && gameState->IsNeededState(Identifiers::BattleState) ? 2.5f : 1;
}

void DiscAnimationSystem::UpdateLocal() {
    const auto speed = counters->TryGetValue<float>(Identifiers::RotationSpeed);
    if (!speed || !HasReadyView() || !IsAliveAndNotDead(Owner)) return;
    for (const auto& wheel : wheels)
        if (wheel) wheel->RotateWheel(SpinFactor() * *speed * foundation::Clock::DeltaTime());
}

void DiscAnimationSystem::CommandReact(const SetScaleCommand& command) {
    if (!HasReadyView()) return;
    // The update does not look at the scale, so the wheels go on turning even at size zero.
    for (const auto& wheel : wheels)
        if (wheel) wheel->GetTransform().SetLocalScale(command.Scale);
}

void DiscAnimationSystem::CommandReact(const WarmupAnimationCommand& command) {
    if (!HasReadyView()) return;
    animations->Play(discSkeletonAnimator.get(), command.Enable ? Identifiers::DiscCharging : Identifiers::DiscLoop);
}

}   // namespace Systems
