#pragma once

#include "engine/physics/RigidBody.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "game/systems/Tower/BaseTowerMoveSystem.h"

namespace Systems {

/// [Tower, Movement, Physics] Moves the tower by setting its body's velocity, which thrown grenades inherit.
class TowerDynamicMoveSystem final : public SystemOf<TowerDynamicMoveSystem, BaseTowerMoveSystem, IHaveActor> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override;

protected:
    void Roll(glm::vec2 velocity) override;

private:
    Handle<RigidBody> body;
};

}   // namespace Systems
