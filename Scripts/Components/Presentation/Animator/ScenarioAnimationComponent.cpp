/*
 * Works out how long named sequences of clips take. Init sets the length of each step, and a
 * scenario's length is the sum of its steps, computed at each request. Lengths start at 0, so Init
 * has to come before TryGetScenarioLenght.
 */
#include "Scripts/Components/Presentation/Animator/ScenarioAnimationComponent.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>

namespace Components {

FieldTable AnimationVOSKInfo::Fields() {
    return foundation::TableOf<&AnimationVOSKInfo::AnimationEvent, &AnimationVOSKInfo::animationClip>();
}

void AnimationVOSKInfo::SetupLenght() {
    // Without a clip the length is left unchanged, so a fresh step adds 0 to its scenario.
    if (!animationClip) return;
    const auto& events = animationClip->events;
    const auto found = std::ranges::find(events, AnimationEvent.Id,
                                         [](const auto& event) { return foundation::HashOfName(event.name); });
    // In a clip of 2 s, an event at 1.5 s gives 1.5; an event id of 0, or one that the clip lacks,
    // gives 2.
    AnimationLenght = AnimationEvent != 0 && found != events.end() ? found->time : animationClip->length;
}

FieldTable ScenarioAnimation::Fields() {
    return foundation::TableOf<&ScenarioAnimation::ScenarioIndex, &ScenarioAnimation::AnimationSteps>();
}

float ScenarioAnimation::GetScenarioLenght() const {
    float length = 0;
    for (const AnimationVOSKInfo& step : AnimationSteps) length += step.AnimationLenght;
    return length;
}

FieldTable ScenarioAnimationComponent::Fields() {
    return foundation::TableOf<&ScenarioAnimationComponent::ScenarioAnimations>();
}

void ScenarioAnimationComponent::Init() {
    for (ScenarioAnimation& scenario : ScenarioAnimations)
        for (AnimationVOSKInfo& step : scenario.AnimationSteps) step.SetupLenght();
}

bool ScenarioAnimationComponent::IsValid() const {
    for (const ScenarioAnimation& scenario : ScenarioAnimations)
        for (const AnimationVOSKInfo& step : scenario.AnimationSteps)
            if (!step.animationClip) {
                // The search ends at the first missing clip, so one call logs at most one error.
                foundation::Log::Error("we dont have animation clip here", VOSKDebug::NameOf(scenario.ScenarioIndex));
                return false;
            }
    return true;
}

std::optional<float> ScenarioAnimationComponent::TryGetScenarioLenght(std::int32_t scenarioIndex) const {
    const auto found = std::ranges::find(ScenarioAnimations, scenarioIndex, &ScenarioAnimation::ScenarioIndex);
    // An unknown scenario gives nullopt, while a known one without steps gives 0.
    return found == ScenarioAnimations.end() ? std::nullopt : std::optional(found->GetScenarioLenght());
}

}   // namespace Components
