#pragma once

#include "Scripts/Components/UI/Views/Progress/ScaleByProgressMonoComponent.h"
#include "game/systems/Economy/Rewards/QueuedFlightSystem.h"

#include <array>

namespace Systems {

struct AnimationStageContext {
    float StartTime = 0, Duration = 0;   // seconds
    glm::vec3 StartPosition{0}, TargetPosition{0};
    glm::vec3 StartScale{1}, TargetScale{1};
    Handle<IProgressable> OnProgress;
};

struct MoveResourceToPointContext : FlyingIcon {
    std::array<AnimationStageContext, 3> AnimationStages;
};

// Flies a reward to the centre of the screen, shows it there for a while, and takes it on to an entity.
class DrawResourceByPrefabFromPointToCenterToEntitySystem final
    : public SystemOf<DrawResourceByPrefabFromPointToCenterToEntitySystem,
                      QueuedFlightSystem<MoveResourceToPointContext>> {
private:
    SceneObject* FindTarget(const GlobalResourceRewardCommand& reward) const override {
        return ViewObjectOf(reward.To);
    }
    MoveResourceToPointContext PlanFlight(const FlyingIcon& icon, const glm::vec3& start,
                                          SceneObject& target) const override;
    bool Advance(MoveResourceToPointContext& icon) const override;
    const char* MissingLockMessage() const override { return "no visual queue lock component"; }

    Required<CompositeDrawConfigComponent> stages{this};
};

}   // namespace Systems
