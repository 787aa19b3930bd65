/*
 * Puts an entity's own clips in place of those its animator's states play. SetupOverrideAnimator
 * finds the animator, takes the helper registered for its controller's name and applies the list;
 * OverrideClips can then repeat the last step with the handles kept here.
 */
#include "Scripts/Components/Presentation/Animator/OverrideAnimatorComponent.h"

#include "Scripts/Components/Presentation/Animator/AnimatorManager.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/actors/Actor.h"

#include <algorithm>

namespace Components {

FieldTable OverrideAnimatonClip::Fields() {
    return foundation::TableOf<&OverrideAnimatonClip::AnimatorStateIdentifier, &OverrideAnimatonClip::AnimationClip>();
}

FieldTable OverrideAnimatorComponent::Fields() {
    return foundation::TableOf<&OverrideAnimatorComponent::overrideAnimatonClips>();
}

void OverrideAnimatorComponent::SetupOverrideAnimator() {
    animator = Actor ? Actor->TryGetComponent<Animator>(true) : nullptr;
    if (!animator || !animator->Controller()) return;
    // The pointer leads into AnimatorManager's map, so the entry must stay there while this
    // component uses it.
    animatorHelper = &AnimatorManager::GetAnimatorHelper(std::string(animator->Controller()->Name()));
    OverrideClips();
}

void OverrideAnimatorComponent::OverrideClips() const {
    if (!animator || !animatorHelper) return;
    // Entries without a clip are skipped here, although IsValid rejects them.
    for (const auto& [state, clip] : overrideAnimatonClips)
        if (clip) animatorHelper->SetOverride(*animator, state.Id, *clip.get());
}

bool OverrideAnimatorComponent::IsValid() const {
    return std::ranges::all_of(overrideAnimatonClips, [](const OverrideAnimatonClip& entry) {
        return entry.AnimatorStateIdentifier.Id != 0 && entry.AnimationClip;
    });
}

}   // namespace Components
