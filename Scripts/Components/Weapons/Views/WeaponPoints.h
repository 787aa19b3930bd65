// Marks on the views of weapons, blocks and the hero.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Finds a part that must stand upright when its entity begins, however the view was made.
template <class T> class UprightProviderComponent : public BaseProviderComponent<T> {
public:
    void InitAfterView() override {
        BaseProviderComponent<T>::InitAfterView();
        if (this->Get()) this->Get()->GetTransform().SetRotation({1, 0, 0, 0});
    }
};

class WeaponHolderMonoComponent final : public BehaviourOf<WeaponHolderMonoComponent> {
};   // where a block's weapon stands
class WeaponHolderProviderComponent final : public UprightProviderComponent<WeaponHolderMonoComponent> {};

class WeaponRotatorMonoComponent final : public BehaviourOf<WeaponRotatorMonoComponent> {
};   // what turns to the target
class WeaponRotatorProviderComponent final : public UprightProviderComponent<WeaponRotatorMonoComponent> {};

class HeroHolderMonoComponent final : public BehaviourOf<HeroHolderMonoComponent> {};
class ManualAimMonoComponent final : public BehaviourOf<ManualAimMonoComponent> {};   // what shows the player's aim

class AOEDamageCenterPointMonoComponent final : public BehaviourOf<AOEDamageCenterPointMonoComponent> {};
class AOEDamageCenterPointMonoComponentProviderComponent final
    : public BaseProviderComponent<AOEDamageCenterPointMonoComponent> {};

class DiscViewTagMonoComponent final : public BehaviourOf<DiscViewTagMonoComponent> {};
class DiscViewTagMonoComponentProviderComponent final : public BaseProviderComponent<DiscViewTagMonoComponent> {};

class GrenadePlaceTagMonoComponent final : public BehaviourOf<GrenadePlaceTagMonoComponent> {
};   // where it leaves the hand
class GrenadePlaceProviderComponent final : public BaseProviderComponent<GrenadePlaceTagMonoComponent> {};

class GrenadeEndPointMonoComponent final : public BehaviourOf<GrenadeEndPointMonoComponent> {};   // and where it lands
class GrenadeEndPointMonoComponentProviderComponent final : public BaseProviderComponent<GrenadeEndPointMonoComponent> {
};

}   // namespace Components
