// Speeds and distances, in world units and seconds.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

#include <glm/vec2.hpp>

namespace Components {

/// [Movement, Counters, Stats] The speed of the tower, an enemy or a projectile. Each change is announced to the
/// systems that move it.
class MoveSpeedComponent final : public ModifiableFloatCounterComponent {
public:
    MoveSpeedComponent() { SetReactive(true); }
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::MoveSpeed; }
    float SetupValue() const override { return baseValue; }

private:
    float baseValue = 1;
};

/// [Movement, Counters, Stats] The upper limit on the speed of a unit that is moved by force.
class MaxMoveSpeedComponent final : public SimpleFloatCounterBaseComponent {
public:
    MaxMoveSpeedComponent() : SimpleFloatCounterBaseComponent(1) {}
    std::int32_t Id() const override { return Identifiers::MaxMoveSpeed; }
};

/// [Movement, Counters] The force that pushes a unit's rigid body along its direction.
class MoveForceComponent final : public SimpleFloatCounterBaseComponent {
public:
    MoveForceComponent() : SimpleFloatCounterBaseComponent(1) {}
    std::int32_t Id() const override { return Identifiers::MoveForce; }
};

/// [Movement] The direction in which a unit moves along the road, as the designer set it.
class MoveDirectionComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const glm::vec2& Direction() const { return direction; }

private:
    glm::vec2 direction{0};
};

/// [Movement, Player] The player's move speed as an integer counter.
class PlayerMoveSpeedComponent final : public SimpleIntCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::MoveSpeed; }
};

/// [Movement, Player] The distance that the tower has covered in this location; TowerDistanceSystem adds to it.
class PlayerDistanceComponent final : public SimpleFloatCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Distance; }
};

}   // namespace Components
