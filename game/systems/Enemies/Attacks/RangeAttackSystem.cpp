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
    const auto* const ability = shooter.GetComponent<AbilityOwnerComponent>();
    const Entity* const owner = ability ? ability->AbilityOwner.Get() : nullptr;
    return owner ? DamageOf(*owner) : std::nullopt;
}

// Takes copies of the shooter's values: shooter and target may both be gone before the shot's view is there.
// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
foundation::Task<> Launch(const ActorContainer& projectile, glm::vec3 position, glm::quat rotation, AliveEntity shooter,
                          std::optional<float> damage, AliveEntity target) {
    Runhost::Actor* const shot = co_await GetActorFromPool(projectile);
    shot->GetTransform().SetPosition(position);
    shot->GetTransform().SetRotation(rotation);
    InitOrDestroy(*shot);
    if (!target.IsAlive()) co_return shot->VoskDestroy();
    if (damage)
        shot->GetOrAddVOSKComponent<CountersHolderComponent>().SetOrAddCounter(
            new DefaultFloatCounter(Identifiers::Damage, *damage));
    shot->GetOrAddVOSKComponent<TargetPositionComponent>().Position = AimPointOf(*target.Entity);
    shot->GetOrAddVOSKComponent<AbilityOwnerComponent>().AbilityOwner = shooter;
}

}   // namespace

void RangeAttackSystem::UpdateLocal() {
    const bool isBusy =
        Owner->ContainsMask<VisualInProgressComponent>() || Owner->ContainsMask<OnCooldownTagComponent>();
    if (isBusy || !Owner->ContainsMask<ViewReadyTagComponent>() || !CanAttack()) return;
    if (IsTowerInRange(*Owner, attackRange->Value())) Owner->Command(SetAnimationCommand{Identifiers::Attack});
}

void RangeAttackSystem::ExecuteAttack(const SpawnPointMonoComponent& spawnPoint) {
    Entity* const target = CanAttack() ? RandomTowerPart() : nullptr;   // its wind-up may outlast it, or the battle
    if (!target) return;
    StartCooldown(*Owner, cooldown->Value());
    Launch(projectileHolder->Container(), spawnPoint.Position(), spawnPoint.Rotation(), Owner, DamageOfShooter(*Owner),
           target)
        .Forget();
}

bool RangeAttackSystem::CanAttack() const { return IsAliveAndNotDead(Owner) && !IsBattleOver(*Owner->World); }

Entity* RangeAttackSystem::RandomTowerPart() const {
    EntitiesFilter& towerParts =
        Owner->World->GetFilter(Filter::Get<TowerPartTagComponent>(), Filter::Get<IsDeadTagComponent>());
    towerParts.ForceUpdateFilter();
    int partsToSkip = foundation::Random::Range(0, towerParts.Count());
    return towerParts.FirstOrDefault([&](const Entity&) { return partsToSkip-- == 0; });
}

}   // namespace Systems
