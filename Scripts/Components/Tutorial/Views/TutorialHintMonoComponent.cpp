/*
 * Shows or hides a hint in each late frame from the current state of its step's predicates.
 */
#include "Scripts/Components/Tutorial/Views/TutorialHintMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TutorialHintMonoComponent::Fields() {
    return foundation::TableOf<&TutorialHintMonoComponent::hint, &TutorialHintMonoComponent::step>();
}

void TutorialHintMonoComponent::OnLateFrame() {
    // Nothing is remembered between frames, so the hint can come back. A step with an empty stop
    // list never shows it.
    hint->SetActive(step->IsReadyForStart(nullptr) && !step->IsReadyForStop(nullptr) &&
                    !step->IsReadyForForceStop(nullptr));
}

}   // namespace Components
