/*
 * Checks the light entities that are addressed by an index: how indexes are used again, when a
 * handle counts as dead, how components are added and replaced, and when filters notice a change.
 * The tests share one pattern: change something, look at once, then end the frame and look again.
 * A filter's list is brought up to date at the end of the frame, so the same question gets
 * different answers before and after it.
 */
#include "framework/core/EntityManager.h"
#include "framework/core/FastEntity.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using testing::ElementsAre;

namespace {

// The default of 1 lets the tests tell a fresh component from one given a value.
struct Speed : IFastComponent {
    explicit Speed(float value = 1) : Value(value) {}
    float Value;
};
// Carries no data; its presence alone is what WithOut<Burning>() asks about.
struct Burning : IFastComponent {};

struct FastEntities : testing::Test {
    EntityManager manager;
    World& world = EntityManager::Default();
};

}   // namespace

TEST_F(FastEntities, ReuseTheirSlotsInTurn) {
    const FastEntity first = FastEntity::Get();
    // Takes 30 more entities, with indexes 2 to 31, so that the slots are used up before one is
    // freed.
    for (int i = 2; i < 32; ++i) EXPECT_EQ(FastEntity::Get().Index, i);
    first.AddComponent(Speed{5});
    Speed& speed = first.GetComponent<Speed>();
    first.DestroyFastEntity();
    first.DestroyFastEntity();   // a second time changes nothing

    const FastEntity second = FastEntity::Get(), third = FastEntity::Get();
    // Had the repeated destruction freed the slot twice, third would have got it as well, instead
    // of 32.
    EXPECT_EQ(second.Index, first.Index);
    EXPECT_EQ(third.Index, 32);   // the array has grown
    // The reference was taken before the array grew and the entity ended, and still reads 5. The
    // new user of the slot has no Speed all the same.
    EXPECT_EQ(speed.Value, 5);
    EXPECT_TRUE(second.IsFastEntityAlive());
    EXPECT_FALSE(first.IsFastEntityAlive());
    EXPECT_EQ(second.TryGetComponent<Speed>(), nullptr);
}

TEST_F(FastEntities, AreDeadOnceTheirWorldHasEnded) {
    World& other = EntityManager::AddWorld();
    const FastEntity link = FastEntity::Get(other);
    link.AddComponent<Speed>();
    // The handle outlives its world and must answer without it, also in later frames.
    EntityManager::RemoveWorld(other.Index());
    for (int frame = 0; frame < 3; ++frame) {
        EXPECT_FALSE(link.IsFastEntityAlive());
        RunWholeFrame(world);
    }
}

TEST_F(FastEntities, KeepTheirComponents) {
    const FastEntity entity = FastEntity::Get();
    EXPECT_EQ(entity.GetOrAddComponent(Speed{3}).Value, 3);
    EXPECT_EQ(entity.GetOrAddComponent(Speed{4}).Value, 3);
    // AddComponent replaces the 3 with a default Speed, whereas GetOrAddComponent above ignored
    // the 4.
    EXPECT_EQ(entity.AddComponent<Speed>().Value, 1);
    entity.RemoveComponent<Speed>();
    EXPECT_EQ(entity.TryGetComponent<Speed>(), nullptr);
}

TEST_F(FastEntities, AreFoundAtTheEndOfTheFrame) {
    const FastEntity slow = FastEntity::Get(), burning = FastEntity::Get(), still = FastEntity::Get();
    slow.AddComponent<Speed>();
    burning.AddComponent<Speed>();
    burning.AddComponent<Burning>();
    world.EndFrame();

    FastEntitiesFilter& moving = world.FastWorld().GetFastFilter().With<Speed>().WithOut<Burning>();
    EXPECT_EQ(moving.Count(), 0);
    world.EndFrame();   // a new filter looks at all of them
    EXPECT_THAT(moving.Entities(), ElementsAre(slow.Index));

    burning.RemoveComponent<Burning>();
    still.AddComponent<Speed>();
    // Three changes at once: one entity begins to match by losing Burning, one by gaining Speed,
    // and one ends.
    slow.DestroyFastEntity();
    for (const FastEntity entity : moving) EXPECT_EQ(entity.Index, slow.Index);   // not yet
    world.EndFrame();
    EXPECT_THAT(moving.Entities(), ElementsAre(burning.Index, still.Index));

    moving.RemoveEntityFromFilter(still);
    moving.AddEntityToFilter(slow);
    // An addition by hand shows at once, but a removal waits: still is listed until the frame
    // ends.
    EXPECT_THAT(moving.Entities(), ElementsAre(burning.Index, still.Index, slow.Index));
    world.EndFrame();
    // The dead slow drops out again, and still stays out although it has Speed.
    EXPECT_THAT(moving.Entities(), ElementsAre(burning.Index));
}
