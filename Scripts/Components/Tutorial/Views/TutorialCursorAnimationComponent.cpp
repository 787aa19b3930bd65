/*
 * Pulses a tutorial cursor by looping a scale tween. Play and Stop share one sequence, and both
 * kill it first, so at most one pulse drives the cursor.
 */
#include "Scripts/Components/Tutorial/Views/TutorialCursorAnimationComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TutorialCursorAnimationComponent::Fields() {
    using Self = TutorialCursorAnimationComponent;
    return foundation::TableOf<&Self::identifier, &Self::cursorTransform, &Self::scaleParams, &Self::loopParams,
                               &Self::delayBetweenLoops, &Self::testButtons>();
}

void TutorialCursorAnimationComponent::Play() {
    sequence.Kill();
    // Checked after the kill, so a missing cursor still ends the old pulse.
    if (!cursorTransform) return;
    cursorTransform->SetActive(true);
    // The tween calls this long after Play has returned, so it holds a handle and checks it each
    // time instead of keeping a bare pointer.
    const auto setScale = [cursor = Handle<SceneObject>(cursorTransform.get())](float scale) {
        if (cursor) cursor->GetTransform().SetLocalScale(glm::vec3(scale));
    };
    // A killed pulse leaves the cursor at some size in between, so the scale is set back before
    // the new one begins.
    setScale(scaleParams.StartScale);
    sequence = Sequence()
                   .Append(scaleParams.Between(scaleParams.StartScale, scaleParams.Target, setScale))
                   .Wait(delayBetweenLoops)
                   .SetLoops(loopParams.Loops, loopParams.Type)
                   .TieTo(Object())
                   .Start();
}

void TutorialCursorAnimationComponent::Stop() {
    sequence.Kill();
    if (cursorTransform) cursorTransform->SetActive(false);
}

}   // namespace Components
