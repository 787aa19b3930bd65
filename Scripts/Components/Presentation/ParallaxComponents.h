// The background of a location: layers that follow the camera at shares of their own, and wrap around for an endless
// road.
#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// What it shows must look the same half its width further on.
class ParallaxLayer final : public BehaviourOf<ParallaxLayer> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnStart() override { width = spriteRenderer->Size().x; }
    void Move(float cameraDistance);

private:
    float moveRatio = 0;   // 1 goes with the camera, 0 stays in the world
    Link<SpriteRenderer> spriteRenderer;
    float width = 0;
    float distance = 0;   // behind the camera since the last wrap
};

class ParallaxBackgroundMonoComponent final : public BehaviourOf<ParallaxBackgroundMonoComponent> {
public:
    void OnCreated() override;
    void Move(float cameraDistance);

private:
    std::vector<Handle<ParallaxLayer>> layers;
};

}   // namespace Components
