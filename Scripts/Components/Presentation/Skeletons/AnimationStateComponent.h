#pragma once

#include "framework/core/Component.h"

#include <cstdint>

namespace Components {

/// [Animation, State] The one-shot animation for whose length an enemy holds its VisualInProgressComponent.
class AnimationStateComponent final : public BaseComponent {
public:
    std::int32_t AnimationId = 0;
    bool IsPlaying = false;
    float Duration = 0, TimeInAnimation = 0;   // seconds
};

}   // namespace Components
