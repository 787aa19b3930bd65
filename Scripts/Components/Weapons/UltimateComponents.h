#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Components {

class UltimateInProgressTagComponent final : public BaseComponent {};   // on each weapon that takes part

class DamageMultiplierComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float multiplier = 5;
};

// Where all laser guns, or all plasma guns, aim.
class CurrentLaserAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};

class CurrentPlasmaAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};

}   // namespace Components
