// The four ability buttons in a real battle, by touches.
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Text.h"
#include "tests/game/RunningGame.h"

#include <gtest/gtest.h>

#include <map>

using namespace Components;

namespace {

class AbilityButtonTest : public testing::Test {
protected:
    // How many entities there are of each container, and how many renderers are shown.
    std::map<std::string, std::size_t> Census() const {
        std::map<std::string, std::size_t> counts;
        for (const Entity* const entity : game.World().Entities)
            if (entity->IsAlive) ++counts[std::string(entity->ContainerID())];
        // The renderers are counted under a key of their own in the same map, so a single
        // comparison covers both kinds of leftovers.
        for (const auto& object : Scene::Current().Objects())
            if (object->IsActive()) counts["renderers"] += object->GetAllBelow<Renderer>(Search::ActiveOnly).size();
        return counts;
    }

    RunningGame game{{.frameTime = 1.0f / 30}};
};

TEST_F(AbilityButtonTest, EachTakesExactlyItsPriceAndLeavesNothingBehind) {
    game.Start({.blocks = {{.level = 5, .weapon = "Saw"}, {.weapon = "PlasmaGun"}, {.weapon = "LaserGun"}}});
    // The same wait precedes the second census, so both are taken in a lobby that has been open
    // for two seconds.
    game.Run(2);
    const auto before = Census();
    game.Tap("LobbyUI/Start");
    game.RunUntilState(Identifiers::BattleState);
    // With no energy coming in, only the taps change the value, and it can be compared exactly.
    game.Single<EnergyGenerationComponent>().SetValue(0);
    game.Run(3);

    auto& energy = game.Single<PlayerEnergyComponent>();
    for (const std::string socket : {"Panel/Grenade", "Panel/Saw", "Panel/Plasma", "Panel/Laser"}) {
        // The price is read from the button's own label, so the test holds for any price and also
        // checks that the label is true.
        const int price = std::stoi(game.Find(socket + "/Amount")->Get<Text>()->GetText());
        // One unit too little must be left alone, and one too many must leave exactly 1. For a
        // price of 12, 11 stays 11 and 13 becomes 1.
        for (const auto& [held, left] : {std::pair{price - 1, price - 1}, {price + 1, 1}}) {
            energy.SetValue(held);
            // Gives the button a frame to take in the new amount before it is touched.
            game.RunFrames(1);
            game.Tap(socket + "/Button");
            game.Run(1);
            EXPECT_EQ(energy.Value(), left) << socket << " with " << held << " energy";
        }
    }

    // The laser comes last in the list so that its beam is still there at this point. Otherwise
    // the census below would not show whether leaving a battle clears a running effect.
    ASSERT_FALSE(game.AllWith<LaserFxComponent>().empty()) << "the battle should end in the middle of the sweep";
    game.GoTo(Identifiers::WaitForStartBattleState);
    game.Run(2);
    EXPECT_EQ(Census(), before);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
