#pragma once

#include "Scripts/Components/Presentation/Animator/AnimatorState.h"

#include <map>
#include <string>

namespace Components {

// Knows which clip each state of one animator controller plays.
class AnimatorHelper {
public:
    // From the id of an AnimatorStateIdentifier to the name of a clip.
    explicit AnimatorHelper(std::map<std::int32_t, std::string> stateToAnimation)
        : stateToAnimation(std::move(stateToAnimation)) {}

    void SetOverride(Animator& animator, std::int32_t stateIndex, const Animation& clip) const;

private:
    std::map<std::int32_t, std::string> stateToAnimation;
};

// What has been registered for each animator controller, by its name. A look-up of another name throws.
class AnimatorManager {
public:
    static const AnimatorHelper& GetAnimatorHelper(const std::string& animatorName);
    static AnimatorState GetAnimatorState(const std::string& animatorName);

    inline static std::map<std::string, AnimatorHelper> animhelpers;
    inline static std::map<std::string, AnimatorStateResolver> animStateProviders;
};

}   // namespace Components
