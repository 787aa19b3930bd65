#pragma once

#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/Components/UI/Views/Progress/StageProgressBarDrawer.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/UI/BaseWindowSystem.h"

#include <vector>

namespace Systems {

// One stage's part in the progress through a location.
struct StageProgressContext {
    float GetProgress(float distance) const { return ProgressWeight * PassedShare(DistanceRange, distance); }

    float ProgressWeight = 0;
    Helpers::Range DistanceRange;
};

/// [UI, Location] Draws the stage bar. Each stage of open road fills an equal share of it; a fortress's stage shows as
/// an icon and holds the bar still.
class DrawProgressBarSystem final
    : public SystemOf<DrawProgressBarSystem, WindowSystemOf<UIAccessMonoComponent>, IUpdatable> {
public:
    void UpdateLocal() override;

private:
    void InitWindow() override;
    void MeasureStages(const std::vector<StageContainer>& stages);
    void PlaceRewardIcons(const std::vector<StageContainer>& stages);

    Single<CurrentLocationConfigProviderComponent> location{this};
    Single<PlayerDistanceComponent> distance{this};
    Handle<StageProgressBarDrawer> stageProgressBarDrawer;
    std::vector<StageProgressContext> stageProgressContexts;
    int usedIconSlots = 0;
};

}   // namespace Systems
