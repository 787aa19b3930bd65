#pragma once

#include "framework/core/Component.h"

namespace Components {

// How long the player has played, in seconds. Analytics and the interstitial's predicates read it.
class PlayTimeInfoComponent final : public BaseComponent,
                                    public IWorldSingleComponent,
                                    public ISaveToSeparateFileComponent {
public:
    static FieldTable Fields();
    std::string_view FileName() const override { return "/ptic.json"; }

    float PlayTime() const { return playTime; }   // in all runs together
    void SetPlayTime(float value) {
        playTime = value;
        IsDirty = true;
    }
    void AddPlayTime(float seconds);

    float CurrentSessionTime = 0;
    float LevelTryTime = 0;          // in battle, since the location was last reset
    float LastPauseChangeTime = 0;   // since the pause window last opened or closed

private:
    float playTime = 0;
    double roundedOff = 0;   // what playTime lacks of the exact sum
};

}   // namespace Components
