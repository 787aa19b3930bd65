#pragma once

#include "game/systems/Economy/Rewards/QueuedFlightSystem.h"

namespace Systems {

/// [DrawRule, Resources, UI] Flies a reward from an entity on the field to the icon of its counter's widget.
class DrawResourceByPrefabFromEntityToUIEntitySystem final
    : public SystemOf<DrawResourceByPrefabFromEntityToUIEntitySystem, QueuedFlightSystem<MoveResourceContext>> {
private:
    SceneObject* FindTarget(const GlobalResourceRewardCommand& reward) const override;
    MoveResourceContext PlanFlight(const FlyingIcon& icon, const glm::vec3& start, SceneObject& target) const override;
    bool Advance(MoveResourceContext& icon) const override;
    const char* MissingLockMessage() const override { return "VisualQueueLockComponent not found"; }

    Required<DrawMoveConfigComponent> path{this};
};

}   // namespace Systems
