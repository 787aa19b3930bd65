/*
 * Binds the markers of the tutorial's targets to their designer data and toggles the highlight
 * that belongs to a target.
 */
#include "Scripts/Components/Tutorial/Views/TutorialTargets.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable BaseTutorialSelection::Fields() {
    return foundation::TableOf<&BaseTutorialSelection::target, &BaseTutorialSelection::selection>();
}

void BaseTutorialSelection::ShowSelection(bool show) {
    // Only the highlight changes; the target itself stays as it is.
    if (selection) selection->SetActive(show);
}

FieldTable TutorialSelectableObjectMonoComponent::Fields() {
    // The two links are private to the base class, so the derived table takes them over through
    // the base's own table.
    return foundation::TableOf<foundation::BaseFields<TutorialSelectableObjectMonoComponent, BaseTutorialSelection>>();
}

FieldTable TutorialBlockMoverMonoComponent::Fields() {
    return foundation::TableOf<foundation::BaseFields<TutorialBlockMoverMonoComponent, BaseTutorialSelection>>();
}

FieldTable TutorialPlaceTagMonoComponent::Fields() {
    return foundation::TableOf<&TutorialPlaceTagMonoComponent::tutorialPlace>();
}

}   // namespace Components
