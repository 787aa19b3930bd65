// The steps of a comic that play one tween. The target shows the start value during the step's delay.
#pragma once

#include "Scripts/Components/Comics/Views/FrameAnimationSequence.h"
#include "Scripts/Components/UI/TweenParams.h"
#include "engine/ui/Image.h"

namespace Components {

// Leaves a subclass only the making of its tween: Play and ForceStop are final, so every tween
// step restarts, stops and reports its end in the same way.
class BaseTweenAnimationSequence : public FrameAnimationSequence {
public:
    void Play() final;
    void ForceStop() final { tween.Kill(); }

private:
    // Returns a fresh tween that has not been started; Play adds the completion callback and the
    // tie to the object, then starts it.
    virtual Tween MakeTween() = 0;

    // Kept after the start so that ForceStop and a repeated Play can kill it.
    Tween tween;
};

// An endless loop never finishes, and neither does its comic.
class FadeAnimationSequence final : public BehaviourOf<FadeAnimationSequence, BaseTweenAnimationSequence> {
public:
    static FieldTable Fields();

private:
    Tween MakeTween() override;

    foundation::Needed<Link<Image>> target;
    ::Tweens::FadeParams fadeParams;
    ::Tweens::TweenLoopParams loopParams;
};

class MoveAnimationSequence final : public BehaviourOf<MoveAnimationSequence, BaseTweenAnimationSequence> {
public:
    static FieldTable Fields();

private:
    Tween MakeTween() override;

    foundation::Needed<Link<RectTransform>> target;
    ::Tweens::AnchorMoveParams moveParams;
};

// Turns the target by local Euler angles. The end angles come from a method of the parameters, not
// straight from a field.
class RotationAnimationSequence final : public BehaviourOf<RotationAnimationSequence, BaseTweenAnimationSequence> {
public:
    static FieldTable Fields();

private:
    Tween MakeTween() override;

    foundation::Needed<Link<RectTransform>> target;
    ::Tweens::RotationParams rotationParams;
};

// Scales evenly on all axes, and takes a plain scene object where the move and the rotation need a
// RectTransform.
class ZoomAnimationSequence final : public BehaviourOf<ZoomAnimationSequence, BaseTweenAnimationSequence> {
public:
    static FieldTable Fields();

private:
    Tween MakeTween() override;

    foundation::Needed<Link<SceneObject>> target;
    ::Tweens::ScaleParams scaleParams;
};

}   // namespace Components
