// A place to play with the tower until the game has its own flow. Before the start, blocks can be dragged and sold;
// after it, the tower rolls and fires at targets that come without end.
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace VOSKFramework::Core {
class World;
}

namespace Components {

class TestField final : public BehaviourOf<TestField> {
public:
    // Executes this ability of the hero.
    struct AbilityButton {
        static FieldTable Fields();
        foundation::Needed<Link<engine::Button>> Button;
        foundation::Needed<Link<Image>> Picture;
        foundation::Needed<AssetRef<EntityContainer>> Ability;
        Link<Text> Price;
        foundation::Subscription clicked{};
    };

    static FieldTable Fields();
    void OnStart() override;
    void OnFrame() override;

    void Begin();           // the battle
    int targetCount = 22;   // as many are there at most

private:
    void ShowEnergy();
    void SpawnTargets();

    Link<SceneObject> lobby, battle;   // what is shown before the start, and after it
    Link<Button> start;
    Link<Image> energyFill;
    Link<Text> energyText;
    std::vector<AbilityButton> abilities;
    std::vector<AssetRef<EntityContainer>> walkers, flyers;

    foundation::Subscription started;
    float energy = 60;
    float untilNext = 0;   // seconds
};

}   // namespace Components
