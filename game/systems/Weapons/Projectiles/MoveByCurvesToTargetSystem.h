#pragma once

#include "Scripts/Components/Movement/DrawMoveConfigComponent.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Projectiles, Movement] Flies a lobbed shot to its target position. The curves are offsets from the straight line,
/// in world units, and the actor's left side leads.
class MoveByCurvesToTargetSystem final
    : public SystemOf<MoveByCurvesToTargetSystem, BaseSystem, IHaveActor, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;

private:
    Required<DrawMoveConfigComponent> config{this};
    Required<TargetPositionComponent> target{this};
    float time = 0;
    glm::vec3 startPosition{0}, lastPosition{0};
};

}   // namespace Systems
