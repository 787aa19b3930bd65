/*
 * Eases the camera's x towards the followed target plus an offset that depends on the game state.
 * SetFollowTargetCommand chooses the target and restarts the easing, the late update moves the
 * camera, and ResetStateCommand drops the target and puts the camera back at its start.
 */
#include "game/systems/Presentation/CameraFollowSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Clock.h"

#include <algorithm>

namespace Systems {

namespace {
constexpr float followRatio = 0.8f;       // the share of the remaining distance covered in each frame
constexpr float transitionDuration = 1;   // seconds until the camera reaches that ratio
}   // namespace

void CameraFollowSystem::PriorityLateUpdateLocal() {
    if (!target || !gameState->IsNeededState(Identifiers::BattleState)) return;
    transitionTimer = std::min(transitionTimer + foundation::Clock::DeltaTime(), transitionDuration);
    glm::vec3 position = transform->Position();
    const float goal = target->GetTransform().Position().x + offsets->GetOffset(gameState->CurrentState).x;
    // The step grows with the timer, so a new target causes no jump. With 10 units left and the
    // timer at 0.5, the camera moves 10 * 0.8 * 0.5 / 1 = 4 units; from 1 second on it would move
    // 8.
    position.x += (goal - position.x) * followRatio * transitionTimer / transitionDuration;
    transform->Transform().SetPosition(position);
}

void CameraFollowSystem::CommandReact(const SetFollowTargetCommand& command) {
    // A command without a target stops the following and leaves the camera where it is.
    target = command.Target ? &GetTransform(*command.Target).Object() : nullptr;
    transitionTimer = 0;
}

void CameraFollowSystem::CommandGlobalReact(const ResetStateCommand&) {
    target = {};
    transform->Transform().SetPosition(startPosition);
}

}   // namespace Systems
