#pragma once

#include "Scripts/Components/Presentation/Animator/AnimatorState.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>

namespace Components {

/// [Animation, Provider] Gives systems the animator of the entity's view. A parameter's id is Animator::ParameterId of
/// its name.
class AnimatorStateComponent final : public ViewProviderComponent {
public:
    static FieldTable Fields();
    void Init() override;
    void InitAfterView() override { SetupAnimatorState(); }
    void Reset() override;

    bool Activated() const { return static_cast<bool>(Animator); }
    void SetupAnimatorState();
    void ResetAnimator();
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
