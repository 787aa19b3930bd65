/*
 * Lists the fields of two assets: one ties an event to an animator state, the other groups plain
 * events with references to assets of the first kind.
 */
#include "Scripts/Components/Presentation/Animator/AnimationEventBluePrints.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable AnimationStateEventBluePrint::Fields() {
    return foundation::TableOf<&AnimationStateEventBluePrint::AnimationEvent,
                               &AnimationStateEventBluePrint::AnimatorStateIdentifier>();
}

FieldTable MultiAnimationEventBluePrint::Fields() {
    return foundation::TableOf<&MultiAnimationEventBluePrint::AnimationEvents,
                               &MultiAnimationEventBluePrint::AnimationStateEvents>();
}

}   // namespace Components
