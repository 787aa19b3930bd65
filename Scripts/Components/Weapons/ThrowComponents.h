// The throw of a grenade.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec2.hpp>

namespace Components {

class ThrowPowerComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Power = 0;
};

class Direction2DComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override { SetDirection(direction); }
    void SetDirection(glm::vec2 newDirection);
    glm::vec2 DirectionNormalized{0};   // zero when the direction is too short

private:
    glm::vec2 direction{0};
};

class MovingByGrenadeGlobalSystemTagComponent final : public BaseComponent {};   // as long as it lasts

}   // namespace Components
