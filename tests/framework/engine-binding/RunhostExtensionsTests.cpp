/*
 * Draws 500 positions from a fixed seed and checks that the box they span nearly fills the given
 * bounds without leaving them.
 */
#include "framework/engine-binding/RunhostExtensions.h"

#include <gtest/gtest.h>

TEST(RunhostExtensions, RandomPositionsSpreadOverTheirBounds) {
    foundation::Random::Seed(1);
    // Starts as a single point in the middle, so its edges move outwards only through positions
    // that were drawn.
    engine::Bounds reached{{2, -15}, {2, -15}};
    for (int i = 0; i < 500; ++i) {
        const glm::vec3 position = Helpers::RunhostExtensions::GetRandomPositionInBounds({{1, -20}, {3, -10}});
        EXPECT_EQ(position.z, 0);
        reached.Include({position.x, position.y});
    }
    // The tolerance ends exactly at the bound: 1.05 give or take 0.05 allows 1 to 1.1, so a value
    // below 1 fails as well.
    EXPECT_NEAR(reached.min.x, 1.05f, 0.05f);
    EXPECT_NEAR(reached.max.x, 2.95f, 0.05f);
    EXPECT_NEAR(reached.min.y, -19.75f, 0.25f);
    EXPECT_NEAR(reached.max.y, -10.25f, 0.25f);
}
