#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Views/Motion/ParallaxBackgroundMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Location, Visual] Moves the layers of a location's background as the camera travels along the road.
class ParallaxBackgroundSystem final
    : public SystemOf<ParallaxBackgroundSystem, BaseSystem, IHaveActor, IUpdatable, ILateStart> {
public:
    void InitSystem() override;
    void LateStart() override;
    void UpdateLocal() override;

private:
    Single<GameStateComponent> gameState{this};
    Handle<ParallaxBackgroundMonoComponent> background;
    Handle<SceneObject> camera;
    float lastCameraPositionX = 0;
};

}   // namespace Systems
