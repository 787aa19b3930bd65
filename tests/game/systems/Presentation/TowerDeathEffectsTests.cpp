// What is seen when a block or the hero falls, in the real game.
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/game/systems/QuietBattleTest.h"

using namespace Components;

namespace {

using TowerDeathEffectsTest = QuietBattleTest;

TEST_F(TowerDeathEffectsTest, OnlyTheFatalHitPlaysTheEffectWhichOutlivesItsUnit) {
    for (const char* const name : {"BlockBreakFx", "HeroDeathFx"}) {
        SCOPED_TRACE(name);
        // Asked for anew in each pass: once the first unit has fallen, index 0 is the one whose
        // death plays HeroDeathFx.
        Entity& unit = game.Block(0);
        const AliveEntity handle = &unit;
        Hit(unit, 1);
        game.RunFrames(1);
        EXPECT_FALSE(game.Find(name));

        // Read before the fatal hit, as the unit is gone by the end of the pass while its effect
        // has to stay where it stood.
        const glm::vec3 place = GetPosition(unit);
        Hit(unit, 1e9f);
        ASSERT_TRUE(game.Find(name));
        EXPECT_EQ(game.Find(name)->GetTransform().Position(), place);
        game.Run(0.5f);
        EXPECT_FALSE(handle.IsAlive());
        EXPECT_TRUE(game.Find(name));
    }

    game.RunUntilState(Identifiers::LoseState);
    // The effects have to end by themselves as well, within 2 more seconds.
    game.RunUntil([&] { return !game.Find("HeroDeathFx") && !game.Find("BlockBreakFx"); }, 2);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
