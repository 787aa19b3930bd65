#pragma once

#include "engine/animation/Animator.h"
#include "framework/engine-binding/Names.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {
class Entity;
}

namespace Components {

class AnimatorState;

// Values by parameter id. The ids keep the order of their first use, which is their order in a packed record.
template <class T> using ParameterMap = std::vector<std::pair<std::int32_t, T>>;

template <class T> struct ParameterResolver {
    static FieldTable Fields();
    T Value{};
};
using BoolParameterResolver = ParameterResolver<bool>;
using IntParameterResolver = ParameterResolver<std::int32_t>;
using FloatParameterResolver = ParameterResolver<float>;

// The packed form of an AnimatorState.
struct AnimatorStateResolver {
    static FieldTable Fields();
    AnimatorStateResolver In(const AnimatorState& state);
    void Out(AnimatorState& state) const;
    void Out(Entity& entity) const;   // throws if the entity has no AnimatorStateComponent

    ParameterMap<BoolParameterResolver> BoolStates;
    ParameterMap<IntParameterResolver> IntStates;   // written empty, and never read
    ParameterMap<FloatParameterResolver> FloatStates;
    std::int32_t AnimatorID = 0;
};

/// [Animation, State] Sets an animator's parameters and mirrors their values. A new view's animator starts from its own
/// defaults, not from the mirror.
class AnimatorState {
public:
    void SetAnimator(Handle<Animator> newAnimator) { animator = newAnimator; }
    void SetBool(std::int32_t id, bool value);
    // The animator eases to the value over about `damp` seconds.
    void SetFloat(std::int32_t id, float value, float deltaTime = 0, float damp = 0);

    std::optional<bool> TryGetBool(std::int32_t id) const;
    std::optional<float> TryGetFloat(std::int32_t id) const;

    void Save(AnimatorStateResolver& resolver) const;
    void Load(const AnimatorStateResolver& resolver);   // merges into the mirror; the animator is not told

    std::int32_t AnimatorID = 0;

private:
    ParameterMap<bool> boolParameters;
    ParameterMap<float> floatParameters;
    Handle<Animator> animator;
};

}   // namespace Components
