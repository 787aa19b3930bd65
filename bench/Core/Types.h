/*
 * Small components for the core benchmark: some are walked by filters, others only add to the load
 * of creating an entity.
 */
#pragma once

#include "framework/core/Component.h"

namespace Components {

class PositionComponent final : public BaseComponent {
public:
    float X = 0;
};
class SpeedComponent final : public BaseComponent {
public:
    // Each walk adds this to the position's X.
    float X = 1;
};
class HealthComponent final : public BaseComponent {
public:
    float Value = 10;
};
class EnemyTagComponent final : public BaseComponent {};
class TargetComponent final : public BaseComponent {
public:
    int Data[8] = {};
};

}   // namespace Components
