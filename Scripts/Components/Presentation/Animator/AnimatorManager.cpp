/*
 * Looks up what is registered under an animator controller's name, and puts clips in place of
 * those its states play. Both look-ups by name throw for an unknown one rather than return an
 * empty result.
 */
#include "Scripts/Components/Presentation/Animator/AnimatorManager.h"

#include <stdexcept>

namespace Components {

void AnimatorHelper::SetOverride(Animator& animator, std::int32_t stateIndex, const Animation& clip) const {
    // A state without an entry is passed over, and the animator keeps its clips.
    if (const auto found = stateToAnimation.find(stateIndex); found != stateToAnimation.end())
        animator.ReplaceClip(found->second, clip);
}

const AnimatorHelper& AnimatorManager::GetAnimatorHelper(const std::string& animatorName) {
    const auto found = animhelpers.find(animatorName);
    if (found == animhelpers.end()) throw std::runtime_error("we dont have animator helper for " + animatorName);
    return found->second;
}

AnimatorState AnimatorManager::GetAnimatorState(const std::string& animatorName) {
    const auto found = animStateProviders.find(animatorName);
    if (found == animStateProviders.end())
        throw std::runtime_error("Doesn't have needed provider for Animator " + animatorName +
                                 ", probably u should run codogen");
    AnimatorState state;
    // Load fills only the mirrored values; the caller still has to give the state its animator.
    state.Load(found->second);
    return state;
}

}   // namespace Components
