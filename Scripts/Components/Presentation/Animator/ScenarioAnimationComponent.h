#pragma once

#include "engine/animation/Skeleton.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Components {

// One step of a scenario: a clip up to an event, or the whole clip if it has no such event.
struct AnimationVOSKInfo {
    static FieldTable Fields();
    void SetupLenght();

    AnimationEventIdentifier AnimationEvent;
    float AnimationLenght = 0;   // seconds
    foundation::Needed<AnimationRef> animationClip;
};

struct ScenarioAnimation {
    static FieldTable Fields();
    float GetScenarioLenght() const;

    ScenarioAnimationIdentifier ScenarioIndex;
    std::vector<AnimationVOSKInfo> AnimationSteps;
};

/// [Animation, Holder] Named sequences of clips, for whoever has to know how long one takes to play.
class ScenarioAnimationComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    bool IsValid() const;   // every step has its clip
    std::optional<float> TryGetScenarioLenght(std::int32_t scenarioIndex) const;

    std::vector<ScenarioAnimation> ScenarioAnimations;
};

}   // namespace Components
