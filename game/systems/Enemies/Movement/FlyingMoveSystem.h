#pragma once

#include "Scripts/Components/Movement/DrawMoveConfigComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

/// [Enemy, Movement] Makes a flyer hop from one random point of the air to the next. The points keep their distance
/// from the tower while it rolls.
class FlyingMoveSystem final : public SystemOf<FlyingMoveSystem, BaseSystem, IUpdatable, INotCore> {
public:
    void UpdateLocal() override;

private:
    enum class State { Idle, Move, ChooseTarget };

    void ChooseTarget();
    void Moving();
    void ChangeState(State state);

    Required<RunhostTransformComponent> transform{this};
    Required<DrawMoveConfigComponent> config{this};   // its curves lead from 0 to 1
    State currentState = State::Idle;
    float currentStateTime = 0;
    glm::vec3 towerTargetOffset{0};   // x from the tower, y in the world
    glm::vec3 startPosition{0};
};

}   // namespace Systems
