/*
 * Checks the vector, quaternion and number helpers against results that can be worked out by hand,
 * and at inputs where the plain formula breaks down: zero vectors, opposite directions, NaN and
 * infinity. Vectors are compared by distance, since rounding rules out exact equality.
 */
#include "foundation/Fields.h"
#include "foundation/Random.h"
#include "framework/core/helpers/MathHelpers.h"

#include <gtest/gtest.h>

#include <limits>
#include <vector>

#include <glm/geometric.hpp>
#include <glm/gtc/epsilon.hpp>

using namespace Helpers;
using namespace Helpers::QuaternionExtensions;
using namespace Helpers::VectorExtensions;

namespace {

// A NaN in the result fails as well, because no comparison with it is true.
void ExpectNear(glm::vec3 found, glm::vec3 expected) {
    EXPECT_LT(glm::distance(found, expected), 1e-4f) << found.x << ", " << found.y << ", " << found.z;
}

}   // namespace

TEST(VectorExtensions, MoveAndClamp) {
    // The target is 5 away, so a step of 2 covers 0.4 of the way. A negative step moves away from
    // the target.
    ExpectNear(MoveTowards({}, {3, 4, 0}, 2), {1.2f, 1.6f, 0});
    ExpectNear(MoveTowards({}, {3, 4, 0}, 5), {3, 4, 0});
    ExpectNear(MoveTowards({}, {3, 4, 0}, -5), {-3, -4, 0});
    ExpectNear(ClampMagnitude({3, 4, 0}, 10), {3, 4, 0});
    ExpectNear(ClampMagnitude({3, 4, 0}, 2.5f), {1.5f, 2, 0});
    EXPECT_NEAR(Angle({1, 0, 0}, {0, 5, 0}), 90, 1e-5);
    EXPECT_EQ(Angle({1, 0, 0}, {}), 0);
}

TEST(VectorExtensions, LookAtTurnsForwardToTheDestination) {
    // The second target lies straight behind, where forward and direction have a zero cross
    // product and give no axis to turn around.
    for (const glm::vec3 target : {glm::vec3(0, 0, 5), {0, 0, -5}, {5, 0, 0}, {1, 2, 3}, {-1, 0.5f, -4}})
        ExpectNear(Rotate({0, 0, 1}, LookAt({}, target)), glm::normalize(target));
}

TEST(VectorExtensions, RandomOffsetStaysOnTheGround) {
    foundation::Random::Seed(3);
    glm::vec3 low(0), high(0);
    for (int i = 0; i < 500; ++i) {
        const glm::vec3 offset = WithRandomHorizontalOffset({1, 2, 3}, 4) - glm::vec3(1, 2, 3);
        EXPECT_EQ(offset.y, 0);
        // The small excess over 4 leaves room for rounding when the origin is added and taken off
        // again.
        EXPECT_LE(glm::length(offset), 4.001f);
        low = glm::min(low, offset);
        high = glm::max(high, offset);
    }
    EXPECT_TRUE(low.x < -3 && low.z < -3 && high.x > 3 && high.z > 3);
}

TEST(QuaternionExtensions, EulerAnglesGoBothWays) {
    // A quarter turn about Y holds the sine and cosine of half its angle, 45 degrees, in y and w.
    const glm::quat quarter = Quaternion({0, 90, 0});
    EXPECT_NEAR(quarter.y, 0.7071f, 1e-4);
    EXPECT_NEAR(quarter.w, 0.7071f, 1e-4);
    // Angles come back between 0 and 360, so 270 does not turn into -90. At 90 and 270 about X the
    // other two angles are not unique.
    for (const glm::vec3 angles : {glm::vec3(0), {90, 0, 0}, {270, 0, 0}, {30, 40, 50}, {350, 200, 300}})
        ExpectNear(ToEuler(Quaternion(angles)), angles);
}

TEST(Extensions, RefuseToNormaliseAZeroVector) {
    // The two functions of this name differ on a zero vector: this one throws, the one in
    // VectorExtensions returns zero.
    EXPECT_THROW(Components::Extensions::Normalized(glm::vec2(0)), std::invalid_argument);
    ExpectNear(VectorExtensions::Normalized({}), {});
    ExpectNear(Components::Extensions::Normalized(glm::vec3(0, 0, 2)), {0, 0, 1});
}

TEST(Extensions, MillisecondsAreCutOff) {
    using Components::Extensions::ToMilliseconds;
    EXPECT_EQ(ToMilliseconds(1.5f), 1500);
    EXPECT_EQ(ToMilliseconds(-0.0004f), 0);
    // Infinity and NaN have no integer counterpart and both become the lowest int.
    EXPECT_EQ(ToMilliseconds(std::numeric_limits<float>::infinity()), std::numeric_limits<int>::min());
    EXPECT_EQ(ToMilliseconds(std::numeric_limits<float>::quiet_NaN()), std::numeric_limits<int>::min());
}

TEST(MathHelpers, RangesHoldTheirEndsAndIntervalsRunOut) {
    const Range range{1, 2};
    EXPECT_TRUE(range.Contain(1) && range.Contain(2));
    EXPECT_EQ(foundation::WriteValue(range).dump(), R"({"Min":1.0,"Max":2.0})");
    EXPECT_FALSE(range.Contain(2.0001f) || range.Contain(std::numeric_limits<float>::quiet_NaN()));

    foundation::DateTime past = foundation::DateTime::Now();
    past.unixMilliseconds -= 10000;
    // The result is the time elapsed minus the interval, 10 - 30 = -20, so it is negative while
    // the interval is still running.
    EXPECT_NEAR(TimeLeft(past, 30), -20, 1);
}
