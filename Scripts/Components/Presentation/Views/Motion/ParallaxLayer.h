#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// A background layer that follows the camera by a share of its movement, and jumps by half its width to stay in view.
// Its picture must therefore repeat every half width.
class ParallaxLayer final : public BehaviourOf<ParallaxLayer> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnStart() override { width = spriteRenderer ? spriteRenderer->Size().x : 0; }
    void Move(float cameraDistance);

private:
    float moveRatio = 0;   // 1 goes with the camera, 0 stays in the world
    Link<SpriteRenderer> spriteRenderer;
    float width = 0;
    float distance = 0;   // how far the layer lags behind the camera
};

}   // namespace Components
