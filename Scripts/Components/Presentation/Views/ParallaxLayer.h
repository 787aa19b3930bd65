#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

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

}   // namespace Components
