#pragma once

#include "framework/core/Component.h"

namespace Components {

// How long the player has played, in seconds.
class PlayTimeInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    float PlayTime() const { return playTime; }   // in all runs together
    void SetPlayTime(float value) {
        playTime = value;
        IsDirty = true;
    }

    float CurrentSessionTime = 0;
    float LevelTryTime = 0;          // in battle since the location was last reset
    float LastPauseChangeTime = 0;   // since the player last paused or went on
    bool IsDirty = false;            // there is something to save

private:
    float playTime = 0;
};

}   // namespace Components
