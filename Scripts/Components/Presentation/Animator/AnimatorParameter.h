// One parameter of one animator, as an object. Whoever creates it fills `Animator`.
#pragma once

#include "engine/animation/Animator.h"
#include "framework/engine-binding/Names.h"

#include <cstdint>

namespace Components {

template <class T, void (engine::Animator::*SetOnAnimator)(int, T)> class AnimatorParameter {
public:
    // The initial value does not reach the animator.
    explicit AnimatorParameter(std::int32_t id, T value = {}) : ParameterAnimatorHashCode(id), Value(value) {}

    void Set(T value) {
        IsDirty = true;
        LocalSet(value);
        SetValueToAnimator();
    }
    void LocalSet(T value) { Value = value; }
    void SetValueToAnimator() const {
        if (Animator) (Animator.get()->*SetOnAnimator)(ParameterAnimatorHashCode, Value);
    }

    std::int32_t ParameterAnimatorHashCode;
    bool IsDirty = false;
    Handle<engine::Animator> Animator;
    T Value;
};

using BoolParameter = AnimatorParameter<bool, &Animator::SetBool>;
using FloatParameter = AnimatorParameter<float, &Animator::SetFloat>;
using IntParameter = AnimatorParameter<int, &Animator::SetInteger>;

}   // namespace Components
