#include "Scripts/Components/Tutorial/TutorialDataBluePrint.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

namespace {

bool IsReady(const std::vector<PredicateBluePrint>& predicates, Entity* target, Entity* owner) {
    return std::ranges::all_of(predicates, [&](const auto& predicate) { return predicate->IsReady(target, owner); });
}

}   // namespace

FieldTable TutorialDataBluePrint::Fields() {
    using Self = TutorialDataBluePrint;
    return foundation::TableOf<&Self::tutorialIdentifier, &Self::predicatesForStart, &Self::predicatesForStop,
                               &Self::predicatesForForceStop, &Self::delayBeforeStart, &Self::delayAfterFinished>();
}

bool TutorialDataBluePrint::IsReadyForStart(Entity* target, Entity* owner) const {
    return IsReady(predicatesForStart, target, owner);
}

bool TutorialDataBluePrint::IsReadyForStop(Entity* target, Entity* owner) const {
    return IsReady(predicatesForStop, target, owner);
}

bool TutorialDataBluePrint::IsReadyForForceStop(Entity* target, Entity* owner) const {
    return !predicatesForForceStop.empty() && IsReady(predicatesForForceStop, target, owner);
}

}   // namespace Components
