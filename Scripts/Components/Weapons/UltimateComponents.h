#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Components {

/// [Weapon, Abilities, Tag] Present on each weapon that takes part in an ultimate; its own attack pauses meanwhile.
class UltimateInProgressTagComponent final : public BaseComponent {};

/// [Abilities, Damage] The factor by which an ultimate multiplies the damage of each weapon.
class DamageMultiplierComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float multiplier = 5;
};

/// [Abilities, Weapon] The point at which all laser guns aim during their ultimate.
class CurrentLaserAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};

/// [Abilities, Weapon] The point at which all plasma guns aim during their ultimate.
class CurrentPlasmaAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};

}   // namespace Components
