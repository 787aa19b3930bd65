/*
 * Declares the late-update system that holds the camera's follow state: whom to follow, how far
 * the easing has come and where the camera began. The commands change that state and
 * PriorityLateUpdateLocal reads it in each frame.
 */
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Camera/CameraComponents.h"
#include "Scripts/Components/Presentation/Camera/CameraFollowOffsetComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

/// [Camera] Moves the main camera sideways with the tower during a battle.
class CameraFollowSystem final
    : public SystemOf<CameraFollowSystem, BaseSystem, IPriorityLateUpdatable, IReactCommand<SetFollowTargetCommand>,
                      IReactGlobalCommand<ResetStateCommand>> {
public:
    // Must run before the first ResetStateCommand, which sends the camera back to the position
    // stored here.
    void InitSystem() override { startPosition = transform->Position(); }
    int Priority() const override { return 3; }
    void PriorityLateUpdateLocal() override;
    void CommandReact(const SetFollowTargetCommand& command) override;
    void CommandGlobalReact(const ResetStateCommand&) override;

private:
    Required<RunhostTransformComponent> transform{this};
    Required<CameraFollowOffsetComponent> offsets{this};
    Single<GameStateComponent> gameState{this};

    // While this is empty, the late update returns early and the camera stays still.
    Handle<SceneObject> target;
    // Capped at transitionDuration by the update, so it stops growing once the easing is at full
    // strength.
    float transitionTimer = 0;   // seconds since the target was set
    glm::vec3 startPosition{0};
};

}   // namespace Systems
