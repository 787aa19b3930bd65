#pragma once

#include "engine/render/Camera.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Components {

/// [Camera] Gives systems the camera that shows the field, to convert between screen and world.
class MainCameraComponent final : public BaseComponent, public IWorldSingleComponent, public IHaveActor {
public:
    void Init() override { Camera = Actor ? Actor->TryGetComponent<engine::Camera>(true) : nullptr; }
    Handle<engine::Camera> Camera;
};

}   // namespace Components
