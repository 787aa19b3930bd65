/*
 * Turns the player's distance into the fill of a bar. InitWindow measures the stages of the
 * current location once, giving each a weight and a distance range, and puts reward icons into the
 * view's slots. Each update then adds up the weighted progress of the stages, but draws only if at
 * least one blocked stage got a slot.
 */
#include "game/systems/UI/DrawProgressBarSystem.h"

#include "Scripts/Components/UI/IconComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"

#include <algorithm>

namespace Systems {

namespace {

bool IsOpenRoad(const StageContainer& stage) { return !stage.EndBlocker.Blocker; }

// Null if the stage has no reward, the reward no IconComponent or the component no sprite; the
// slot is then hidden.
Sprite* RewardIconOf(const StageContainer& stage) {
    const auto* const icon = stage.Reward.Reward ? stage.Reward.Reward->GetComponent<IconComponent>() : nullptr;
    return icon ? icon->Icon.get() : nullptr;
}

}   // namespace

void DrawProgressBarSystem::InitWindow() {
    stageProgressBarDrawer = view->GetGenericComponent<StageProgressBarDrawer>(Identifiers::Fill);
    MeasureStages(location->LocationConfig.Stages);
    PlaceRewardIcons(location->LocationConfig.Stages);
}

void DrawProgressBarSystem::MeasureStages(const std::vector<StageContainer>& stages) {
    const auto openStages = static_cast<float>(std::ranges::count_if(stages, IsOpenRoad));
    float start = 0;
    for (const StageContainer& stage : stages) {
        // For lengths 100, 50 and 100 with a blocker on the second stage, the weights are 0.5, 0
        // and 0.5 and the ranges 0 to 100, 100 to 150 and 150 to 250. The division runs only for
        // an open stage, so openStages is at least 1 there.
        stageProgressContexts.push_back({IsOpenRoad(stage) ? 1 / openStages : 0, {start, start + stage.Length}});
        start += stage.Length;
    }
}

// Each fortress takes the next slot, even if it has no icon to show there.
void DrawProgressBarSystem::PlaceRewardIcons(const std::vector<StageContainer>& stages) {
    auto stage = stages.begin();
    for (Image* const slot : view->GetImages(Identifiers::RewardIcon)) {
        // The search resumes behind the last blocked stage found. Once it reaches the end it stays
        // there, and the remaining slots are cleared and hidden.
        stage = std::find_if_not(stage, stages.end(), IsOpenRoad);
        Sprite* icon = nullptr;
        if (stage != stages.end()) {
            icon = RewardIconOf(*stage++);
            ++usedIconSlots;
        }
        slot->SetSprite(icon);
        slot->Object().SetActive(icon != nullptr);
    }
}

void DrawProgressBarSystem::UpdateLocal() {
    if (usedIconSlots == 0 || !stageProgressBarDrawer) return;
    float progress = 0;
    for (const StageProgressContext& stage : stageProgressContexts) progress += stage.GetProgress(distance->Value());
    stageProgressBarDrawer->DrawProgress(progress);
}

}   // namespace Systems
