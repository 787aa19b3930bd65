// How fast things move, in world units and seconds.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

#include <glm/vec2.hpp>

namespace Components {

// Of the tower, enemies and shots. Whoever moves them hears of each change.
class MoveSpeedComponent final : public ModifiableFloatCounterComponent {
public:
    MoveSpeedComponent() { SetReactive(true); }
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::MoveSpeed; }
    float SetupValue() const override { return baseValue; }

private:
    float baseValue = 1;
};

class MaxMoveSpeedComponent final : public SimpleFloatCounterBaseComponent {
public:
    MaxMoveSpeedComponent() : SimpleFloatCounterBaseComponent(1) {}
    std::int32_t Id() const override { return Identifiers::MaxMoveSpeed; }
};

class MoveForceComponent final : public SimpleFloatCounterBaseComponent {
public:
    MoveForceComponent() : SimpleFloatCounterBaseComponent(1) {}
    std::int32_t Id() const override { return Identifiers::MoveForce; }
};

class MoveDirectionComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const glm::vec2& Direction() const { return direction; }

private:
    glm::vec2 direction{0};
};

class PlayerMoveSpeedComponent final : public SimpleIntCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::MoveSpeed; }
};

// How far the tower has come in this location.
class PlayerDistanceComponent final : public SimpleFloatCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Distance; }
};

}   // namespace Components
