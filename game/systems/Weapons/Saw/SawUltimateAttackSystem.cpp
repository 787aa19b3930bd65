/*
 * Runs the saw ultimate in two phases on top of the base class, which keeps the time and calls
 * Start, Attack and Release. The saws charge for the first half second; then each hides its own
 * disc, and a pooled one starts from its position. Two flags let each phase begin only once, and
 * Start clears them for the next use.
 */
#include "game/systems/Weapons/Saw/SawUltimateAttackSystem.h"

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/systems/Combat/Damage.h"

#include <algorithm>
#include <utility>

namespace Systems {

namespace {

constexpr float warmUp = 0.5f;   // seconds
constexpr int warmupDiscCount = 12;

}   // namespace

void SawUltimateAttackSystem::InitSystem() {
    UltimateAttackSystem::InitSystem();
    SingleOf<PoolingSystem>(*Owner->World).Warmup(projectileHolder->Container(), warmupDiscCount);
}

void SawUltimateAttackSystem::Execute(Entity* owner, Entity* target, bool enable) {
    auto* const tutorial = EntityManager::GetSingleComponent<PlayerTutorialProgressComponent>();
    // Set on each enabling call, even one that the base class ignores because an attack is already
    // running.
    if (enable && tutorial) tutorial->IsSawUltimateAbilityUsedFirstTime = true;
    UltimateAttackSystem::Execute(owner, target, enable);
}

// The ultimate lasts at least as long as the warm-up, so that the discs are always launched.
float SawUltimateAttackSystem::Duration() const { return std::max(UltimateAttackSystem::Duration(), warmUp); }

void SawUltimateAttackSystem::Attack(float /*progress*/) {
    // The base class adds the frame time before this call, so a first frame of 0.6 seconds skips
    // the charge and launches at once.
    if (currentAttackTime >= warmUp) {
        if (std::exchange(isLunched, true)) return;
        towerWeapons.ForEach([this](Entity& weapon) {   // each flies, even if another fails
            foundation::Log::Guard(weapon.ID, [&] { Launch(weapon); });
        });
    } else if (!std::exchange(isWarmUp, true)) {
        towerWeapons.ForEach([](Entity& weapon) { weapon.Command(WarmupAnimationCommand{true}); });
    }
}

void SawUltimateAttackSystem::Launch(Entity& weapon) {
    weapon.Command(WarmupAnimationCommand{false});
    // Scale zero hides the disc on the saw until Release restores it.
    weapon.Command(SetScaleCommand{{0, 0, 0}});
    Runhost::Actor& disc = MakePooledActor(projectileHolder->Container());
    disc.GetTransform().SetPosition(GetPosition(weapon));
    // The position is in place before the actor is initialised. Speed and damage come afterwards,
    // so they replace any values that it starts with.
    InitOrDestroy(disc);
    disc.GetOrAddVOSKComponent<MoveSpeedComponent>().SetValue(moveSpeed->Value());
    // A saw with 20 damage and a multiplier of 3 gives a disc of 60; a saw without damage gives 0.
    if (auto* const damage = disc.GetVOSKComponent<DamageComponent>())
        damage->Setup(DamageOf(weapon).value_or(0) * damageMultiplier->multiplier);
}

void SawUltimateAttackSystem::Release(Entity& weapon) {
    // When the ultimate is switched off during the charge, Launch has not run, so the charging
    // animation has to be ended here.
    if (!isLunched) weapon.Command(WarmupAnimationCommand{false});
    weapon.Command(SetScaleCommand{{1, 1, 1}});
    UltimateAttackSystem::Release(weapon);
}

}   // namespace Systems
