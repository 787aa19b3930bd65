/*
 * Each enabling execution charges for the ability first and then builds one grenade actor at the
 * hero's hand. The grenade gets its own damage, a flight from the hand to the tower's end point,
 * and the tag by which the global move system finds it. From then on that system moves it.
 */
#include "game/systems/Weapons/Grenade/DropGrenadeAbilitySystem.h"

#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/MovingStateInfoComponent.h"
#include "Scripts/Components/Weapons/ThrowComponents.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/physics/RigidBody.h"
#include "framework/core/World.h"
#include "framework/core/counters/Counters.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "game/systems/Weapons/AbilityCosts.h"

namespace Systems {

void DropGrenadeAbilitySystem::Execute(Entity* /*owner*/, Entity* /*target*/, bool enable) {
    if (!enable) return;
    PayForGrenade(*Owner);
    Throw();
}

void DropGrenadeAbilitySystem::Throw() const {
    const Entity* const hero = AbilityOwner();
    const Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>();
    if (!IsAliveAndNotDead(hero) || !tower) return;
    const auto* const hand = hero->GetComponent<GrenadePlaceProviderComponent>();
    const auto* const end = tower->GetComponent<GrenadeEndPointMonoComponentProviderComponent>();
    // A provider can be present and still give null, so both the component and what it gives are
    // checked.
    if (!hand || !hand->Get() || !end || !end->Get()) return;

    const auto* const holder = tower->GetComponent<TowerBlocksHolderComponent>();
    // For example, five entries in the list count as four blocks.
    const int blocksCount = holder ? static_cast<int>(holder->Blocks.size()) - 1 : 0;   // without the hero
    auto& counters = Owner->GetOrAddComponent<CountersHolderComponent>();
    // Read from the ability and copied into a new counter on the grenade, so the projectile
    // carries its own value.
    const float damage = counters.GetOrAddFloatCounter(Identifiers::Damage).Value();
    const glm::vec3 from = hand->Get()->GetTransform().Position();
    SceneObject& to = end->Get()->Object();

    Runhost::Actor& grenade = MakeActor(projectileHolder->Container(), nullptr, from);
    // Kinematic during the flight, so that physics does not pull the grenade off its curve; the
    // move system undoes this at release.
    if (auto* const body = grenade.TryGetComponent<RigidBody>(true)) body->SetKinematic(true);
    grenade.GetOrAddVOSKComponent<CountersHolderComponent>().AddCounter(
        new DefaultFloatCounter(Identifiers::Damage, damage));
    // The start is a fixed position, while the end is handed over as the object itself.
    grenade.GetOrAddVOSKComponent<MovingStateInfoComponent>().Start(from, to, blocksCount);
    grenade.GetOrAddVOSKComponent<MovingByGrenadeGlobalSystemTagComponent>();
    InitOrDestroy(grenade);
}

}   // namespace Systems
