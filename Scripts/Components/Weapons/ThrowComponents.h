// The throw of a grenade.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec2.hpp>

namespace Components {

/// [Projectiles, Physics] The strength of a throw, as the designer set it.
class ThrowPowerComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Power = 0;
};

/// [Projectiles, Movement] A direction in the plane, kept together with its unit vector.
class Direction2DComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override { SetDirection(direction); }
    void SetDirection(glm::vec2 newDirection);
    glm::vec2 DirectionNormalized{0};   // zero when the direction is too short

private:
    glm::vec2 direction{0};
};

/// [Projectiles, Tag] Present while GrenadeProjectileMoveGlobalSystem moves a grenade; without it, physics does.
class MovingByGrenadeGlobalSystemTagComponent final : public BaseComponent {};

}   // namespace Components
