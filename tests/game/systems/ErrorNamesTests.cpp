// An error in the real game names what a designer can open: no hash, and no object without its asset.
#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

namespace {

using testing::HasSubstr;

TEST(ErrorNames, AMissingAnimationNamesThePrefabAndTheSkeleton) {
    RunningGame game;
    game.Start();
    const auto& prefab = engine::Assets::Current().Load<engine::Prefab>("CrossbowView");
    auto& figure = *engine::Scene::Current().Instantiate(prefab).GetBelow<engine::SkeletonAnimation>();
    // The name is misspelt on purpose, so that the skeleton has no such animation.
    figure.Play(0, "Wlak", true);
    // Compares the whole text, so one mistake must give one line and nothing else. The path leads
    // from the prefab to the object that holds the skeleton.
    EXPECT_EQ(game.Complaints(), "CrossbowView/Gun: the skeleton \"crossbow\" has no animation \"Wlak\"\n");
}

TEST(ErrorNames, AMissingCounterIsNamedWithTheContainer) {
    RunningGame game;
    game.Start({.blocks = {{}}});
    const auto& counters = *game.Block(0).GetComponent<Components::CountersHolderComponent>();
    // The call is wrapped in a lambda because the matcher has to make it itself to catch the
    // exception.
    EXPECT_THAT([&] { counters.GetIntValue(Identifiers::Gold); },
                testing::ThrowsMessage<std::logic_error>(
                    HasSubstr("(container " + std::string(game.Block(0).ContainerID()) + ") has no counter Gold ")));
}

TEST(ErrorNames, ASavedWeaponIsNamedIfAnyAssetHasItsHash) {
    RunningGame game;
    // The save keeps only hashes of weapon names. The first hash belongs to an existing asset and
    // can be turned back into a name, while nothing is called Gone, so its message has to show the
    // bare number.
    game.Start({.blocks = {{.weapon = "CrossbowContainer"}, {.weapon = "Gone"}}});
    EXPECT_THAT(game.Complaints(), HasSubstr("the weapon container CrossbowContainer,"));
    EXPECT_THAT(game.Complaints(),
                HasSubstr("the weapon container " + std::to_string(foundation::HashOfName("Gone")) + ","));
}

}   // namespace
