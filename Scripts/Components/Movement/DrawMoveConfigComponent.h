#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "framework/core/Component.h"

namespace Components {

/// [Movement, Config] This component holds data for drawing move
class DrawMoveConfigComponent final : public BaseComponent {
public:
    static FieldTable Fields();

    float Duration() const { return duration; }
    float Delay() const { return delay; }
    bool IsControlledByCurves() const { return isControlledByCurves; }
    const DeviationCurvesCollection& DeviationCurvesCollections() const { return deviationCurvesCollections; }
    bool IsStartPositionRandom() const { return isStartPositionRandom; }
    float PositionRandomRadius() const { return positionRandomRadius; }

    // The share of the duration that has passed. A move that takes no time is complete at once.
    float ProgressAt(float seconds) const { return duration > 0 ? seconds / duration : 1; }

private:
    float duration = 1, delay = 0.1f;   // seconds
    bool isControlledByCurves = false;
    DeviationCurvesCollection deviationCurvesCollections;
    bool isStartPositionRandom = false;
    float positionRandomRadius = 0.3f;
};

}   // namespace Components
