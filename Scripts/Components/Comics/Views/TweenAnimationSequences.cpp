/*
 * Turns the settings of each comic step into a tween that writes one property of its target. Play
 * is shared: it asks MakeTween for a new tween and has its completion call Next, which moves the
 * chain on. If the target link is empty the setters do nothing, yet the tween runs its time and
 * the chain continues.
 */
#include "Scripts/Components/Comics/Views/TweenAnimationSequences.h"

#include "foundation/Fields.h"

namespace Components {

namespace {

// The base part adds the next link to the step's own fields, so that each kind of step can be
// chained from data.
template <class Step, auto... Members> FieldTable StepFields() {
    return foundation::TableOf<foundation::BaseFields<Step, FrameAnimationSequence>, Members...>();
}

}   // namespace

void BaseTweenAnimationSequence::Play() {
    // Without this, a second Play could leave two tweens writing to one target, and both would
    // call Next.
    tween.Kill();
    tween = MakeTween();
    tween.OnComplete([this] { Next(); }).TieTo(Object()).Start();
}

FieldTable FadeAnimationSequence::Fields() {
    using Self = FadeAnimationSequence;
    return StepFields<Self, &Self::target, &Self::fadeParams, &Self::loopParams>();
}

Tween FadeAnimationSequence::MakeTween() {
    const auto setAlpha = [this](float alpha) {
        if (target) target->colour.a = alpha;
    };
    // Only alpha changes, not the image's colour. The loops belong to the tween, so Next waits for
    // the last one.
    return fadeParams.Between(fadeParams.StartFade, fadeParams.TargetFade, setAlpha)
        .SetLoops(loopParams.Loops, loopParams.Type);
}

FieldTable MoveAnimationSequence::Fields() {
    return StepFields<MoveAnimationSequence, &MoveAnimationSequence::target, &MoveAnimationSequence::moveParams>();
}

Tween MoveAnimationSequence::MakeTween() {
    return moveParams.Between(moveParams.StartPosition, moveParams.TargetPosition, [this](glm::vec2 position) {
        if (target) target->SetAnchoredPosition(position);
    });
}

FieldTable RotationAnimationSequence::Fields() {
    using Self = RotationAnimationSequence;
    return StepFields<Self, &Self::target, &Self::rotationParams>();
}

Tween RotationAnimationSequence::MakeTween() {
    return rotationParams.Between(rotationParams.Start, rotationParams.EndAngles(), [this](glm::vec3 angles) {
        if (target) target->GetTransform().SetLocalEulerAngles(angles);
    });
}

FieldTable ZoomAnimationSequence::Fields() {
    return StepFields<ZoomAnimationSequence, &ZoomAnimationSequence::target, &ZoomAnimationSequence::scaleParams>();
}

Tween ZoomAnimationSequence::MakeTween() {
    // One number sets all three axes: 0.5 gives (0.5, 0.5, 0.5).
    return scaleParams.Between(scaleParams.StartScale, scaleParams.Target, [this](float scale) {
        if (target) target->GetTransform().SetLocalScale(glm::vec3(scale));
    });
}

}   // namespace Components
