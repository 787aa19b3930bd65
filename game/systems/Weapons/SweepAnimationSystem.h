#pragma once

#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/Names.h"
#include "game/systems/Weapons/TowerWeapons.h"

#include <glm/vec3.hpp>

namespace Systems {

// Turns the guns of a sweeping ultimate to its attack point, late in each frame.
class SweepAnimationSystem : public Reacting<BaseSystem, IPriorityLateUpdatable> {
public:
    void InitSystem() override;
    int Priority() const override { return 10; }
    void PriorityLateUpdateLocal() override;

protected:
    virtual std::int32_t WeaponId() const = 0;
    virtual const glm::vec3& AttackPoint() const = 0;
    virtual void Show(Entity& /*weapon*/) {}   // called after the weapon has been turned

private:
    TowerWeapons weapons;
};

}   // namespace Systems
