#pragma once

#include "framework/core/serialization/INotCore.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Tower/BaseTowerMoveSystem.h"

namespace Systems {

/// [Tower, Movement] Moves the tower by shifting its transform in each physics step; it needs no body.
class TowerKinematicMoveSystem final : public SystemOf<TowerKinematicMoveSystem, BaseTowerMoveSystem, INotCore> {
protected:
    void Roll(glm::vec2 velocity) override;

private:
    Required<RunhostTransformComponent> transform{this};
};

}   // namespace Systems
