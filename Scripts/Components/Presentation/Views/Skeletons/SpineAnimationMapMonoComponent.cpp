/*
 * Makes attackAnimationName a data field, so that each view can name its own attack animation.
 */
#include "Scripts/Components/Presentation/Views/Skeletons/SpineAnimationMapMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SpineAnimationMapMonoComponent::Fields() {
    return foundation::TableOf<&SpineAnimationMapMonoComponent::attackAnimationName>();
}

}   // namespace Components
