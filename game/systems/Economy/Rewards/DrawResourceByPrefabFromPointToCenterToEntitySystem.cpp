/*
 * Plays a flight as three stages on one clock: from the start to the centre, a stay there, and on
 * to the target. PlanFlight fixes the times, points and scales of the stages when the reward is
 * requested, so later moves of the camera or the target do not bend the path. Advance then finds
 * the stage for the icon's time and blends its position and scale.
 */
#include "game/systems/Economy/Rewards/DrawResourceByPrefabFromPointToCenterToEntitySystem.h"

#include <glm/common.hpp>

namespace Systems {

MoveResourceToPointContext DrawResourceByPrefabFromPointToCenterToEntitySystem::PlanFlight(const FlyingIcon& icon,
                                                                                           const glm::vec3& start,
                                                                                           SceneObject& target) const {
    float time = 0;
    // Each stage starts where the one before ends: durations of 0.5, 1 and 0.25 give starts of 0,
    // 0.5 and 1.5. This relies on the braces below, which evaluate their calls from left to right.
    const auto nextStage = [&time](const ScaleConfigContainer& config, const glm::vec3& from, const glm::vec3& to) {
        const float startTime = std::exchange(time, time + config.Duration);
        return AnimationStageContext{startTime, config.Duration, from, to, config.StartScale, config.EndScale, {}};
    };
    const glm::vec2 centre(camera->GetTransform().Position());

    MoveResourceToPointContext flight{icon,
                                      {nextStage(stages->StartStages(), start, {centre, start.z}),
                                       nextStage(stages->MiddleStages(), {centre, 0}, {centre, 0}),
                                       nextStage(stages->EndStages(), {centre, 0}, target.GetTransform().Position())}};
    // Just the stay at the centre reports progress, and only if the icon's view has something to
    // show it.
    flight.AnimationStages[1].OnProgress = HandleTo(icon.Resource->Get<IProgressable>());
    flight.Delay = stages->Delay();
    return flight;
}

bool DrawResourceByPrefabFromPointToCenterToEntitySystem::Advance(MoveResourceToPointContext& icon) const {
    for (const AnimationStageContext& stage : icon.AnimationStages) {
        // The first stage that has not ended is the current one. A stage of zero length is always
        // skipped here, so the division below never meets a zero.
        if (icon.CurrentTime >= stage.StartTime + stage.Duration) continue;
        const float progress = (icon.CurrentTime - stage.StartTime) / stage.Duration;
        if (stage.OnProgress) stage.OnProgress->SetProgress(progress);
        Transform& transform = icon.Resource->GetTransform();
        transform.SetPosition(glm::mix(stage.StartPosition, stage.TargetPosition, progress));
        transform.SetLocalScale(glm::mix(stage.StartScale, stage.TargetScale, progress));
        break;
    }
    return icon.CurrentTime >= stages->TotalDuration();
}

}   // namespace Systems
