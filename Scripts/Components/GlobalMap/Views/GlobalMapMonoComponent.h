#pragma once

#include "Scripts/Components/GlobalMap/Views/MapIslandMonoComponent.h"
#include "engine/tween/Path.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layout.h"

#include <cstdint>
#include <vector>

namespace Components {

// The global map: a strip of islands that grows upwards, scrolled to the current one. A view is built once, by Init or
// by InitForAnimation.
class GlobalMapMonoComponent final : public BehaviourOf<GlobalMapMonoComponent> {
public:
    static FieldTable Fields();

    void Init();   // the locations so far, and some ahead
    // The won location and those after it, without marker and back button. The travel needs three islands.
    void InitForAnimation(int startLocation, int count);
    void PlayTravelAnimation();   // ends with GlobalMapAnimationCompleteCommand

    static std::int32_t GetStateForIsland(int currentLocation, int location);
    Button& BackButton() const { return *backButton; }

private:
    MapIslandMonoComponent& BuildIslands(int first, int end, int current);   // returns the current island
    MapIslandMonoComponent& AddIsland(int location);

    // The parts of the travel.
    Sequence CompleteIsland(MapIslandMonoComponent& island, float seconds);
    Sequence WalkPath(MapIslandMonoComponent& island, float seconds);
    Tween Jump(glm::vec3 from, glm::vec3 to, float seconds);
    Sequence JumpScaling(float seconds);
    Sequence UnlockIsland(MapIslandMonoComponent& island, float seconds);

    foundation::Needed<PrefabWith<MapIslandMonoComponent>> leftIslandPrefab, rightIslandPrefab;
    foundation::Needed<Link<Layout>> contentHolder;
    int islandsCount = 1;   // how many islands Init shows from the current one on
    foundation::Needed<Link<SceneObject>> playerIcon;
    foundation::Needed<Link<Button>> backButton;
    float duration = 3;     // seconds of the walk; the other parts of the travel take shares of it
    float jumpPower = 15;   // the jump's height, in canvas units
    PathType pathType = PathType::CubicBezier;
    PathMode pathMode = PathMode::None;
    Ease ease = Ease::Linear;
    std::vector<MapIslandMonoComponent*> islands;   // they are children of the view, and last as long as it does
};

}   // namespace Components
