#pragma once

#include "engine/animation/Animator.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

class AnimatorHelper;

struct OverrideAnimatonClip {
    static FieldTable Fields();
    Runhost::AnimatorStateIdentifier AnimatorStateIdentifier;
    AnimationRef AnimationClip;
};

/// [Animation, Holder] Replaces the clips of some animator states for this entity alone.
class OverrideAnimatorComponent final : public BaseComponent, public IHaveActor {
public:
    static FieldTable Fields();

    // To be called once the animator exists. Throws if AnimatorManager has no helper for its controller.
    void SetupOverrideAnimator();
    void OverrideClips() const;
    bool IsValid() const;   // every entry has its state and its clip

    std::vector<OverrideAnimatonClip> overrideAnimatonClips;

private:
    Handle<Animator> animator;
    const AnimatorHelper* animatorHelper = nullptr;
};

}   // namespace Components
