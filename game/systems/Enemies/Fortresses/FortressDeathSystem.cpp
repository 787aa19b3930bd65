/*
 * Carries out a fortress's fall: death action, gold for the hero, the announcement that the last
 * fortress is dead, and a blast that hits the other enemies. The object is then hidden at once,
 * while the entity lives on until the delay has passed and is destroyed at the end of that frame.
 */
#include "game/systems/Enemies/Fortresses/FortressDeathSystem.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/RewardDropComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/Actor.h"
#include "game/systems/Enemies/Death/DeathSteps.h"

namespace Systems {

foundation::Task<> FortressDeathSystem::DieReact() {
    const AliveEntity fortress = Owner;
    // Read before any step runs, because a step may destroy the fortress, and the announcement
    // below must still be made then.
    const bool isLast = Owner->ContainsMask<LastFortressTagComponent>();
    actions->ExecuteAction(Identifiers::Death);
    RunDeathStep(fortress, [this] { DropResource(); });
    if (isLast) EntityManager::Command(LastFortressDeadCommand{});
    RunDeathStep(fortress, [this] { Blast(); });
    if (Actor) Actor->Object().SetActive(false);

    co_await foundation::Delay(secondsUntilRemoval);
    if (fortress.IsAlive()) VOSKDestroyEndOfFrame(*fortress.Entity);
}

void FortressDeathSystem::DropResource() {
    const auto* const reward = Owner->GetComponent<ResourceDropOnDeathRewardComponent>();
    Entity* const hero = EntityManager::Default().GetEntityBySingleComponent<HeroTagComponent>();
    // Without a reward component or a living hero to receive it, nothing is dropped.
    if (!reward || !IsAlive(hero)) return;
    for (const RewardDropData& drop : reward->RewardDrops)
        Owner->World->Command(GlobalResourceRewardCommand{.From = Owner,
                                                          .To = hero,
                                                          .CounterID = drop.CounterIdentifierContainer,
                                                          .DrawRule = drop.DrawRuleIdentifier,
                                                          .Amount = drop.Amount});
}

// Another fortress that still stands is an enemy too, and takes the blast like any other.
void FortressDeathSystem::Blast() {
    // The blast is as strong as the fortress's maximum health, not what is left of it: a maximum
    // of 500 deals 500 to each target.
    const auto* const health = Owner->GetComponent<HealthComponent>();
    if (!health) return;
    const DamageCommand<float> blast{.DmgType = Identifiers::Common, .DamageValue = health->CalculatedMaxValue()};
    EntitiesFilter& enemies =
        Owner->World->GetFilter(Filter::Get<EnemyTagComponent>(), Filter::Get<IsDeadTagComponent>());
    // Brings the filter up to date, so that enemies that appeared or died since its last refresh
    // are counted rightly. The fallen fortress carries the dead tag and is left out.
    enemies.ForceUpdateFilter();
    for (Entity& enemy : enemies) enemy.Command(blast);
}

}   // namespace Systems
