#include "Scripts/Components/Presentation/AnimatorStateComponent.h"

#include "foundation/Log.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Components {

namespace {

template <class T> std::optional<T> Find(const std::unordered_map<std::int32_t, T>& values, std::int32_t id) {
    const auto found = values.find(id);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

}   // namespace

void AnimatorState::SetBool(std::int32_t id, bool value) {
    boolParameters[id] = value;
    if (animator) animator->SetBool(id, value);
}

void AnimatorState::SetFloat(std::int32_t id, float value, float deltaTime, float damp) {
    floatParameters[id] = value;
    if (animator) animator->SetFloat(id, value, damp, deltaTime);
}

std::optional<bool> AnimatorState::TryGetBool(std::int32_t id) const { return Find(boolParameters, id); }
std::optional<float> AnimatorState::TryGetFloat(std::int32_t id) const { return Find(floatParameters, id); }

void AnimatorStateComponent::Init() {
    if (!Owner->ContainsMask<ViewDependencyTagComponent>()) ViewProviderComponent::Init();
}

void AnimatorStateComponent::InitAfterView() {
    const auto* const ready = Owner->GetComponent<ViewReadyTagComponent>();
    if (ready && ready->View)
        Animator = ready->View->GetBelow<engine::Animator>(Search::ActiveOnly);
    else
        Animator = Actor ? Actor->TryGetComponent<engine::Animator>(true) : nullptr;
    if (!Animator)
        return foundation::Log::Error("we have problems with animator on " + Owner->ID +
                                      "  with container = " + std::string(Owner->ContainerID()));
    State.SetAnimator(Animator);
    Animator->SetEnabled(true);
    Animator->Reset();
    Animator->Evaluate();
}

void AnimatorStateComponent::Reset() {
    Animator = {};
    State.SetAnimator({});
}

void AnimatorStateComponent::SetTrigger(std::int32_t id) {
    if (Animator) Animator->SetTrigger(id);
}

}   // namespace Components
