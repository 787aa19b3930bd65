/*
 * Binds the tutorial's designer data to its components and looks up a step by its identifier.
 */
#include "Scripts/Components/Tutorial/TutorialComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TutorialsDataHolderComponent::Fields() {
    return foundation::TableOf<&TutorialsDataHolderComponent::Tutorials>();
}

const TutorialDataBluePrint* TutorialsDataHolderComponent::TryGetTutorialDataBluePrint(std::int32_t id) const {
    // Compares identifiers and not positions in the list, so the result can't be used as the saved
    // step index. If two steps share an identifier, the earlier one is found.
    for (const auto& step : Tutorials)
        if (step->TutorialId() == id) return step.get();
    return nullptr;
}

FieldTable TutorialsActorsHolderComponent::Fields() {
    return foundation::TableOf<&TutorialsActorsHolderComponent::Containers>();
}

FieldTable TutorialStageTagComponent::Fields() {
    return foundation::TableOf<&TutorialStageTagComponent::TutorialIdentifier>();
}

FieldTable TutorialSelectorViewReferenceComponent::Fields() {
    return foundation::TableOf<&TutorialSelectorViewReferenceComponent::Selector>();
}

}   // namespace Components
