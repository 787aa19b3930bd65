/*
 * Holds the engine camera that Init finds on the entity's actor; the handle is null without an
 * actor or a camera.
 */
#pragma once

#include "engine/render/Camera.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Components {

class MainCameraComponent final : public BaseComponent, public IWorldSingleComponent, public IHaveActor {
public:
    void Init() override { Camera = Actor ? Actor->TryGetComponent<engine::Camera>(true) : nullptr; }
    Handle<engine::Camera> Camera;
};

}   // namespace Components
