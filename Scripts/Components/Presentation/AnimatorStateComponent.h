#pragma once

#include "engine/animation/Animator.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>
#include <optional>
#include <unordered_map>

namespace Components {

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
    std::unordered_map<std::int32_t, bool> boolParameters;
    std::unordered_map<std::int32_t, float> floatParameters;
    Handle<Animator> animator;
};

/// [Animation, Provider] Gives systems the animator of the entity's view. A parameter's id is Animator::ParameterId of
/// its name.
class AnimatorStateComponent final : public ViewProviderComponent {
public:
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
