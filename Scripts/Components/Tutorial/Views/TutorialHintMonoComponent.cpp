#include "Scripts/Components/Tutorial/Views/TutorialHintMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TutorialHintMonoComponent::Fields() {
    return foundation::TableOf<&TutorialHintMonoComponent::hint, &TutorialHintMonoComponent::showWhile>();
}

}   // namespace Components
