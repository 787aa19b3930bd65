/*
 * Builds, from fields set in data, a tween that moves, turns or scales the component's own object
 * in local space, and leaves starting it to the caller.
 */
#include "engine/tween/TweenAnimation.h"

#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

namespace engine {

Tween TweenAnimation::Get() {
    // While the last tween runs, callers share its handle, and changed fields count only for the
    // next one.
    if (tween.IsRunning()) return tween;
    Transform& transform = GetTransform();
    // The transform is held by reference, so the tween must not outlive the object; TieTo below
    // sees to that. The target is copied.
    tween = TweenValue(from, to, duration, [&transform, target = target](const glm::vec3& value) {
        switch (target) {
            case Target::Position:
                return transform.SetLocalPosition(value);
            case Target::Rotation:
                return transform.SetLocalEulerAngles(value);
            case Target::Scale:
                return transform.SetLocalScale(value);
        }
    });
    return tween.SetEase(ease).SetEase(curve).SetDelay(delay).SetLoops(loops, loop).TieTo(Object());
}

foundation::FieldTable TweenAnimation::Fields() {
    return foundation::TableOf<&TweenAnimation::target, &TweenAnimation::from, &TweenAnimation::to,
                               foundation::AtLeast<&TweenAnimation::duration, 0>,
                               foundation::AtLeast<&TweenAnimation::delay, 0>, &TweenAnimation::ease,
                               &TweenAnimation::curve, foundation::AtLeast<&TweenAnimation::loops, -1>,
                               &TweenAnimation::loop>();
}

}   // namespace engine
