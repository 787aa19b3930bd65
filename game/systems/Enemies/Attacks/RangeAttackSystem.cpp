/*
 * Splits a ranged attack into a request and a shot. UpdateLocal asks for the attack animation when
 * the enemy is idle and the tower is in range, and a derived class later calls ExecuteAttack with
 * the spawn point to use. Because time passes between the two, ExecuteAttack checks the battle
 * again and picks its target only then. The shot carries its damage, aim point and owner as
 * components.
 */
#include "game/systems/Enemies/Attacks/RangeAttackSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "foundation/Random.h"
#include "framework/core/Filter.h"
#include "framework/core/counters/Counters.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/Combat/Damage.h"
#include "game/systems/Enemies/Attacks/AttackRange.h"
#include "game/systems/GameFlow/BattleControl.h"

#include <optional>

namespace Systems {

namespace {

// An ability deals the damage of the unit that owns it.
std::optional<float> DamageOfShooter(const Entity& shooter) {
    if (!shooter.ContainsMask<AbilityTagComponent>()) return DamageOf(shooter);
    // An ability without a living link to its owner yields no damage value, rather than falling
    // back to its own.
    const auto* const ability = shooter.GetComponent<AbilityOwnerComponent>();
    const Entity* const owner = ability ? ability->AbilityOwner.Get() : nullptr;
    return owner ? DamageOf(*owner) : std::nullopt;
}

}   // namespace

void RangeAttackSystem::UpdateLocal() {
    // The visual lock covers the wind-up and the cooldown covers the time after the shot, so
    // together they hold back a second request.
    const bool isBusy =
        Owner->ContainsMask<VisualInProgressComponent>() || Owner->ContainsMask<OnCooldownTagComponent>();
    if (isBusy || !Owner->ContainsMask<ViewReadyTagComponent>() || !CanAttack()) return;
    if (IsTowerInRange(*Owner, attackRange->Value())) Owner->Command(SetAnimationCommand{Identifiers::Attack});
}

void RangeAttackSystem::ExecuteAttack(const SpawnPointMonoComponent& spawnPoint) {
    // The attack's wind-up may have outlasted the battle.
    const AliveEntity target = CanAttack() ? RandomTowerPart() : nullptr;
    if (!target.IsAlive()) return;
    // Reached only with a living target, so an attack that finds none leaves the enemy free to try
    // again.
    StartCooldown(*Owner, cooldown->Value());
    Runhost::Actor& shot = MakePooledActor(projectileHolder->Container());
    // The shot is placed before it is initialised, so its systems start from the spawn point and
    // not from wherever the pooled actor was last.
    shot.GetTransform().SetPosition(spawnPoint.Position());
    shot.GetTransform().SetRotation(spawnPoint.Rotation());
    InitOrDestroy(shot);
    if (!target.IsAlive()) return shot.VoskDestroy();   // a part of its view has ended the target
    if (const auto damage = DamageOfShooter(*Owner))
        shot.GetOrAddVOSKComponent<CountersHolderComponent>().SetOrAddCounter(
            new DefaultFloatCounter(Identifiers::Damage, *damage));
    // The aim point is a position taken now; this component does not tie the shot to the target's
    // later movement.
    shot.GetOrAddVOSKComponent<TargetPositionComponent>().Position = AimPointOf(*target.Entity);
    shot.GetOrAddVOSKComponent<AbilityOwnerComponent>().AbilityOwner = Owner;
}

bool RangeAttackSystem::CanAttack() const { return IsAliveAndNotDead(Owner) && !IsBattleOver(*Owner->World); }

Entity* RangeAttackSystem::RandomTowerPart() const {
    EntitiesFilter& towerParts =
        Owner->World->GetFilter(Filter::Get<TowerPartTagComponent>(), Filter::Get<IsDeadTagComponent>());
    // The filter is refreshed before counting, so that the draw matches the list that is walked.
    towerParts.ForceUpdateFilter();
    int partsToSkip = foundation::Random::Range(0, towerParts.Count());
    // The predicate counts down to the drawn part: a draw of 2 rejects two parts and accepts the
    // third. An empty filter has no match and gives null.
    return towerParts.FirstOrDefault([&](const Entity&) { return partsToSkip-- == 0; });
}

}   // namespace Systems
