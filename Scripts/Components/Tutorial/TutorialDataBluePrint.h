// One step of the tutorial. The files lie in assets/tutorials/; the container "TutorialManager" gives their order.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

class TutorialDataBluePrint final : public engine::AssetOf<TutorialDataBluePrint> {
public:
    static constexpr std::string_view folder = "tutorials";
    static FieldTable Fields();

    std::int32_t TutorialId() const { return tutorialIdentifier; }
    float DelayBeforeStart() const { return delayBeforeStart; }   // seconds; runs only while the step may start
    float DelayAfterFinished() const { return delayAfterFinished; }

    // All predicates of a list must hold. An empty list holds, except that it never forces a stop.
    bool IsReadyForStart(Entity* target, Entity* owner = nullptr) const;
    bool IsReadyForStop(Entity* target, Entity* owner = nullptr) const;
    bool IsReadyForForceStop(Entity* target, Entity* owner = nullptr) const;

private:
    foundation::Needed<TutorialIdentifier> tutorialIdentifier;
    std::vector<PredicateBluePrint> predicatesForStart, predicatesForStop, predicatesForForceStop;
    float delayBeforeStart = 0, delayAfterFinished = 0;
};

}   // namespace Components
