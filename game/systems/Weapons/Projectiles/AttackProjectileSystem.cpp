/*
 * Checks that a shot is possible, starts the cooldown and leaves the pattern of shots to the
 * derived class. That class calls Launch() for each projectile, which takes an actor from the
 * pool, places it at the muzzle and fills in its components.
 */
#include "game/systems/Weapons/Projectiles/AttackProjectileSystem.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/core/counters/Counters.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

Entity* AttackProjectileSystem::Shooter() const {
    return Owner->ContainsMask<AbilityTagComponent>() ? AbilityOwner() : Owner;
}

SpawnPointMonoComponent* AttackProjectileSystem::FindMuzzle() const {
    const Entity* const shooter = Shooter();
    const Runhost::Actor* const actor = shooter ? AsActor(*shooter) : nullptr;
    return actor ? actor->TryGetComponent<SpawnPointMonoComponent>(true) : nullptr;
}

void AttackProjectileSystem::InitSystem() {
    // Runs again whenever the view becomes ready, which replaces the handle to the old view's
    // muzzle.
    muzzle = FindMuzzle();
    SingleOf<PoolingSystem>(*Owner->World).Warmup(projectileHolder->Container(), WarmupCount());
}

void AttackProjectileSystem::Execute(Entity* owner, Entity* /*target*/, bool enable) {
    if (!enable || !IsAlive(owner) || !muzzle) return;   // there is no muzzle until the view is ready
    if (muzzle.get() != FindMuzzle()) return;            // the view is being replaced
    // Both checks come before this, so a refused shot costs no cooldown.
    StartCooldown(*owner, cooldown->Value());
    Shoot();
}

// The muzzle is dereferenced without a check, so call this only from Shoot(), after Execute() has
// tested it.
void AttackProjectileSystem::Launch(const Shot& shot) const {
    const Entity* const shooter = Shooter();
    Runhost::Actor& actor = MakePooledActor(projectileHolder->Container());
    actor.GetTransform().SetPosition(muzzle->Position());
    // A muzzle at 90 degrees and a shot angle of 15 give a projectile at 105.
    actor.GetTransform().SetEulerAngles(muzzle->GetTransform().EulerAngles() + glm::vec3(0, 0, shot.angle));
    if (shot.groundLevel) actor.GetOrAddVOSKComponent<TargetYLevelComponent>().YLevel = *shot.groundLevel;
    // The transform must be set by now: the projectile movement systems read their start position
    // or direction from it in InitSystem().
    InitOrDestroy(actor);
    // The damage is read once, at launch. If the shooter is gone or has no damage value, the shot
    // still flies, but gets no counter here.
    if (const auto damage = shooter ? DamageOf(*shooter) : std::nullopt)
        actor.GetOrAddVOSKComponent<CountersHolderComponent>().SetOrAddCounter(
            new DefaultFloatCounter(Identifiers::Damage, *damage));
    actor.GetOrAddVOSKComponent<MoveSpeedComponent>().SetValue(shot.speed);
    actor.GetOrAddVOSKComponent<AbilityOwnerComponent>().AbilityOwner = AbilityOwner();
    // The batch id is written only if the projectile already has this component; it is not added.
    if (auto* const batch = actor.GetVOSKComponent<ProjectileBatchComponent>()) batch->BatchId = shot.batchId;
}

}   // namespace Systems
