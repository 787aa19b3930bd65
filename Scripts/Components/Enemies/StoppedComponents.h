// What holds an enemy back.
#pragma once

#include "framework/core/Entity.h"

namespace Components {

/// [Enemy, Movement, Tag] Marks an enemy that touches the tower's barrier, where it strikes and slows the tower.
class StopedByBarrierTagComponent final : public BaseComponent {
public:
    void Dispose() override { Barrier = {}; }
    AliveEntity Barrier;
};

/// [Enemy, Movement, Tag] Marks an enemy that touches the enemy in front of it.
class StoppedByEnemyTagComponent final : public BaseComponent {
public:
    void Dispose() override { Enemy = {}; }
    AliveEntity Enemy;
};

/// [Enemy, Movement, Tag] Marks a shooter that has the tower in range and need not walk on.
class StoppedForAttackTagComponent final : public BaseComponent {};

/// [Movement, Tag] A stop without a reason, for designers' strategies. No system reads it.
class StoppedTagComponent final : public BaseComponent {};

}   // namespace Components
