#pragma once

#include "Scripts/Components/UI/Views/Overlays/DamageUIMonoComponent.h"
#include "framework/core/Component.h"

#include <vector>

namespace Components {

/// [UI, Damage] The shortest time between two damage numbers of a unit. Without it every hit shows one.
class ShowDamageCooldownComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Cooldown = 0.7f;   // seconds
};

/// [UI, Damage, Provider] The pool of damage numbers. Idle ones wait on their canvas, inactive.
class DamagePrefabProviderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();

    void WarmUP(SceneObject& canvas);
    DamageUIMonoComponent& GetDamageUiFromPool(SceneObject& canvas);   // a new one if none is idle
    void ReturnToPool(DamageUIMonoComponent& number);

private:
    DamageUIMonoComponent& Create(SceneObject& canvas) const;

    foundation::Needed<PrefabWith<DamageUIMonoComponent>> damageUIMonoComponent;
    int neededCount = 64;
    std::vector<Handle<DamageUIMonoComponent>> damageUIMonoComponentStack;   // a queue: the oldest stands first
};

}   // namespace Components
