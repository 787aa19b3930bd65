// What holds an enemy, or the tower, back.
#pragma once

#include "framework/core/Entity.h"

namespace Components {

class StopedByBarrierTagComponent final : public BaseComponent {
public:
    AliveEntity Barrier;
};

class StoppedByEnemyTagComponent final : public BaseComponent {
public:
    AliveEntity Enemy;   // the one in front
};

}   // namespace Components
