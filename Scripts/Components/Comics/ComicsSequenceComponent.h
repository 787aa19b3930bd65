#pragma once

#include "Scripts/Components/UI/TweenParams.h"
#include "engine/assets/Assets.h"
#include "engine/render/Sprite.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

/// [UI, Animation] The pictures and timing of a comic shown as a slide show, for ComicFrameMonoComponent.
class ComicsSequenceComponent final : public BaseComponent {
public:
    static FieldTable Fields();

    std::vector<AssetRef<Sprite>> Frames;
    float FrameTime = 0;   // seconds
    ::Tweens::FadeParams FadeParams;
};

}   // namespace Components
