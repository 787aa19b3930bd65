#pragma once

#include "foundation/Clock.h"
#include "framework/core/Component.h"

namespace Components {

// What analytics events tell of the player's course. It is saved in a file of its own.
class AnalyticsGlobalParametersComponent final : public BaseComponent,
                                                 public IWorldSingleComponent,
                                                 public ISaveToSeparateFileComponent {
public:
    static FieldTable Fields();
    std::string_view FileName() const override { return "/agpc.json"; }

    bool IsPlayerPayer() const { return isPlayerPayer; }
    int LevelCount() const { return levelCount; }         // battles begun, ever
    int MaxStageCount() const { return maxStageCount; }   // the highest stage reached on this location
    int InterstitialWatchedCount() const { return interstitialWatchedCount; }
    int RewardedWatchedCount() const { return rewardedWatchedCount; }
    int LevelTryCount() const { return levelTryCount; }   // battles begun on this location
    int SessionCount() const { return sessionCount; }
    bool IsFirstStart() const { return isFirstStart; }   // until the lobby is first reached

    void SetIsPlayerPayer(bool isPayer) { Change(isPlayerPayer, isPayer); }
    void SetLevelCount(int count) { Change(levelCount, count); }
    void SetMaxStageCount(int order) { Change(maxStageCount, order); }
    void SetInterstitialWatchedCount(int count) { Change(interstitialWatchedCount, count); }
    void SetRewardedWatchedCount(int count) { Change(rewardedWatchedCount, count); }
    void SetLevelTryCount(int count) { Change(levelTryCount, count); }
    void SetSessionCount(int count) { Change(sessionCount, count); }
    void SetIsFirstStart(bool isFirst) { Change(isFirstStart, isFirst); }

    // The rest is not saved.
    int CurrentStageOrder = 0;           // -1 after a reset
    int GoldEarned = 0, GoldSpent = 0;   // in the current minute
    int RewardedWatchedInLastMinute = 0, InterstitialWatchedInLastMinute = 0, GameStartInLastMinute = 0;
    foundation::DateTime SessionStartTime;

private:
    template <class T> void Change(T& saved, T value) {
        saved = value;
        IsDirty = true;
    }

    bool isPlayerPayer = false;
    int levelCount = 0, maxStageCount = 0, interstitialWatchedCount = 0, rewardedWatchedCount = 0;
    int levelTryCount = 0, sessionCount = 0;
    bool isFirstStart = true;
};

}   // namespace Components
