/*
 * Tags an entity's camera with an identifier, and marks cameras that follow a target.
 */
#pragma once

#include "engine/render/Camera.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

class CameraTagComponent final : public BaseComponent, public IHaveActor {
public:
    static FieldTable Fields();
    // The handle stays null without an actor or a camera on it, so check it before use.
    void Init() override { Camera = Actor ? Actor->TryGetComponent<engine::Camera>(true) : nullptr; }
    Handle<engine::Camera> Camera;
    IdentifierContainer CameraIdentifier;
};

/// [Camera, Tag] Marks a camera that follows a target.
class FollowCameraTagComponent final : public BaseComponent {};

}   // namespace Components
