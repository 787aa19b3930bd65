// Markers on the views of weapons, blocks and the hero, and the providers that find them.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Provides a part of the view, and resets its rotation: a pooled view may still be turned.
template <class T> class UprightProviderComponent : public ActorPartProviderComponent<T, LookIn::Children> {
public:
    void Init() override {
        ActorPartProviderComponent<T, LookIn::Children>::Init();
        if (this->Get()) this->Get()->GetTransform().SetRotation({1, 0, 0, 0});
    }
};

/// [Weapon, Tower] Marks the object of a block's or the hero's view under which the weapon is placed.
class WeaponHolderMonoComponent final : public BehaviourOf<WeaponHolderMonoComponent> {};

/// [Weapon, Provider] Gives the tower's systems the object under which they place a weapon.
class WeaponHolderProviderComponent final : public UprightProviderComponent<WeaponHolderMonoComponent> {};

/// [Weapon] Marks the object of a weapon that turns to the target.
class WeaponRotatorMonoComponent final : public BehaviourOf<WeaponRotatorMonoComponent> {};

/// [Weapon, Provider] Gives strategies and ultimates the object that they turn to aim a weapon.
class WeaponRotatorProviderComponent final : public UprightProviderComponent<WeaponRotatorMonoComponent> {};

class HeroHolderMonoComponent final : public BehaviourOf<HeroHolderMonoComponent> {};

// Marks the aim line on the view of the hero's weapon.
class ManualAimMonoComponent final : public BehaviourOf<ManualAimMonoComponent> {};

class AOEDamageCenterPointMonoComponent final : public BehaviourOf<AOEDamageCenterPointMonoComponent> {};

/// [Weapon, Provider] Gives SawDiscDamageAbilitySystem the centre of the circle in which a saw hurts.
class AOEDamageCenterPointMonoComponentProviderComponent final
    : public BaseProviderComponent<AOEDamageCenterPointMonoComponent> {};

class DiscViewTagMonoComponent final : public BehaviourOf<DiscViewTagMonoComponent> {};

/// [Weapon, Provider] Provides the disc on a saw's view.
class DiscViewTagMonoComponentProviderComponent final : public BaseProviderComponent<DiscViewTagMonoComponent> {};

// Marks the point at which a grenade leaves the hero's hand.
class GrenadePlaceTagMonoComponent final : public BehaviourOf<GrenadePlaceTagMonoComponent> {};

/// [Abilities, Provider] Gives DropGrenadeAbilitySystem the start of a grenade's flight, on the hero's view.
class GrenadePlaceProviderComponent final : public BaseProviderComponent<GrenadePlaceTagMonoComponent> {};

// Marks the point in front of the tower at which a grenade's flight ends.
class GrenadeEndPointMonoComponent final : public BehaviourOf<GrenadeEndPointMonoComponent> {};

/// [Abilities, Provider] Gives DropGrenadeAbilitySystem the end of a grenade's flight, on the tower's view.
class GrenadeEndPointMonoComponentProviderComponent final : public BaseProviderComponent<GrenadeEndPointMonoComponent> {
};

}   // namespace Components
