// The way to the animator of an entity's view. A parameter is known by Animator::ParameterId of its name.
#pragma once

#include "engine/animation/Animator.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>
#include <optional>
#include <unordered_map>

namespace Components {

// Remembers what was set. A new view's animator does not get that again: it starts from its own values.
class AnimatorState {
public:
    void SetAnimator(Handle<Animator> newAnimator) { animator = newAnimator; }
    void SetBool(std::int32_t id, bool value);
    void SetFloat(std::int32_t id, float value, float deltaTime = 0,
                  float damp = 0);   // about `damp` seconds on the way

    std::optional<bool> TryGetBool(std::int32_t id) const;
    std::optional<float> TryGetFloat(std::int32_t id) const;

    std::int32_t AnimatorID = 0;

private:
    std::unordered_map<std::int32_t, bool> boolParameters;
    std::unordered_map<std::int32_t, float> floatParameters;
    Handle<Animator> animator;
};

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

// The part of the view that calls systems at the animator's own moves.
class InjectMoveAnimatorUpdateContextComponent final : public BaseComponent {
public:
    Handle<Components::OnAnimatorMoveUpdateProviderMonoComponent> OnAnimatorMoveUpdateProviderMonoComponent;
};

}   // namespace Components
