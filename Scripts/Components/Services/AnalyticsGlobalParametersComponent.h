#pragma once

#include "framework/core/Component.h"

namespace Components {

// What analytics events tell of the player's course.
class AnalyticsGlobalParametersComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool IsFirstStart() const { return isFirstStart; }   // until the lobby was first reached
    void SetIsFirstStart(bool isFirst) {
        isFirstStart = isFirst;
        IsDirty = true;
    }

    int levelTryCount = 0;       // battles on this location since it was last won
    int CurrentStageOrder = 0;   // of the stage being fought
    bool IsDirty = false;        // there is something to save

private:
    bool isFirstStart = true;
};

}   // namespace Components
