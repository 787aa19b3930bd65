/*
 * Decides from three lists of predicates whether a step of the tutorial may start, may stop or
 * must stop.
 */
#include "Scripts/Components/Tutorial/TutorialDataBluePrint.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TutorialDataBluePrint::Fields() {
    using Self = TutorialDataBluePrint;
    return foundation::TableOf<&Self::tutorialIdentifier, &Self::predicatesForStart, &Self::predicatesForStop,
                               &Self::predicatesForForceStop, &Self::delayBeforeStart, &Self::delayAfterFinished>();
}

bool TutorialDataBluePrint::IsReadyForStart(Entity* target, Entity* owner) const {
    return AreAllReady(predicatesForStart, target, owner);
}

bool TutorialDataBluePrint::IsReadyForStop(Entity* target, Entity* owner) const {
    return AreAllReady(predicatesForStop, target, owner);
}

bool TutorialDataBluePrint::IsReadyForForceStop(Entity* target, Entity* owner) const {
    // AreAllReady holds for an empty list, so without the first check a step that has no such
    // predicates would be forced to stop at once.
    return !predicatesForForceStop.empty() && AreAllReady(predicatesForForceStop, target, owner);
}

}   // namespace Components
