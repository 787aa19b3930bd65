#pragma once

#include "engine/animation/Animator.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace Components {

// Values by parameter id, in the order in which the ids were first set. An animator has only a few.
template <class T> using AnimatorValues = std::vector<std::pair<std::int32_t, T>>;

/// [Animation, State] Sets an animator's parameters and mirrors their values. A new view's animator starts from its own
/// defaults, not from the mirror.
class AnimatorState {
public:
    void SetAnimator(Handle<Animator> newAnimator) { animator = newAnimator; }
    void SetBool(std::int32_t id, bool value);
    void SetFloat(std::int32_t id, float value, float deltaTime = 0,
                  float damp = 0);   // the animator eases to the value over about `damp` seconds

    std::optional<bool> TryGetBool(std::int32_t id) const;
    std::optional<float> TryGetFloat(std::int32_t id) const;

    std::int32_t AnimatorID = 0;

private:
    friend struct AnimatorStateResolver;

    AnimatorValues<bool> boolParameters;
    AnimatorValues<float> floatParameters;
    Handle<Animator> animator;
};

// The packed record of an AnimatorState.
struct AnimatorStateResolver {
    template <class T> struct ParameterResolver {
        static FieldTable Fields();
        T Value{};
    };

    static FieldTable Fields();
    AnimatorStateResolver In(const AnimatorState& state);
    void Out(AnimatorState& state) const;   // merges into the mirror, and sends nothing to the animator

    AnimatorValues<ParameterResolver<bool>> BoolStates;
    AnimatorValues<ParameterResolver<int>> IntStates;   // always written empty, and never read
    AnimatorValues<ParameterResolver<float>> FloatStates;
    std::int32_t AnimatorID = 0;
};

/// [Animation, Provider] Gives systems the animator of the entity's view. A parameter's id is Animator::ParameterId of
/// its name.
class AnimatorStateComponent final : public ViewProviderComponent {
public:
    static FieldTable Fields();
    void Init() override;
    void InitAfterView() override;
    void Reset() override;

    bool Activated() const { return static_cast<bool>(Animator); }
    void SetTrigger(std::int32_t id);

    AnimatorState State;
    Handle<engine::Animator> Animator;
};

class OnAnimatorMoveUpdateProviderMonoComponent;

/// [Animation, OnAnimatorMoveUpdate] Holds the view's behaviour that updates systems each time the animator has moved.
class InjectMoveAnimatorUpdateContextComponent final : public BaseComponent {
public:
    Handle<Components::OnAnimatorMoveUpdateProviderMonoComponent> OnAnimatorMoveUpdateProviderMonoComponent;
};

}   // namespace Components
