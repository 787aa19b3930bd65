/*
 * Finds the animator of an entity's view, hands it to State and restarts it. SetupAnimatorState is
 * called from InitAfterView, and from then on State passes parameter changes to the animator;
 * Reset drops both handles, after which changes reach only State's stored values.
 */
#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"

#include "foundation/Log.h"
#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Components {

FieldTable AnimatorStateComponent::Fields() {
    return foundation::TableOf<foundation::Keyed<
        foundation::ByResolver<foundation::Runtime<&AnimatorStateComponent::State>, AnimatorStateResolver>, 0>>();
}

void AnimatorStateComponent::Init() {
    if (!Owner->ContainsMask<ViewDependencyTagComponent>()) ViewProviderComponent::Init();
}

void AnimatorStateComponent::SetupAnimatorState() {
    // The actor is the fallback only when there is no ready view, not when the view lacks an
    // active animator.
    const auto* const ready = Owner->GetComponent<ViewReadyTagComponent>();
    if (ready && ready->View)
        Animator = ready->View->GetBelow<engine::Animator>(Search::ActiveOnly);
    else
        Animator = Actor ? Actor->TryGetComponent<engine::Animator>(true) : nullptr;
    if (!Animator)
        return foundation::Log::Error("we have problems with animator on " + Owner->ID +
                                      "  with container = " + std::string(Owner->ContainerID()));
    State.SetAnimator(Animator);
    ResetAnimator();
}

void AnimatorStateComponent::ResetAnimator() {
    if (!Animator) return;
    Animator->SetEnabled(true);
    Animator->Reset();
    // Evaluate comes after Reset so that it works from the reset state.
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
