// A steady battle takes nothing from the heap. The sanitizers want fresh memory for each object: only a release can
// tell.
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/framework/core/TestTypes.h"

#include <gtest/gtest.h>

#if !__has_feature(address_sanitizer) && !__has_feature(thread_sanitizer)

#include "tests/CountedAllocations.h"

using namespace VOSKFramework::Core;
using namespace Components;

// The count is taken at frame 50, after the pools and lists have had time to grow to their lasting
// size. From then to frame 99 not one allocation may be added.
TEST(Allocations, ASteadyFrameAllocatesNothing) {
    EntityManager manager;
    World& world = EntityManager::Default();
    EntitiesFilter& filter = world.GetFilter<HealthComponent>();
    std::size_t before = 0;
    for (int frame = 0; frame < 100; ++frame) {
        if (frame == 50) before = allocations;
        for (int i = 0; i < 10; ++i) {
            Entity& entity = Entity::Get("Enemy");
            entity.AddComponent<IsDeadTagComponent>();
            // This new is measured as well, so in the later frames it must get its memory without
            // going to the heap.
            entity.AddVoskSystem(new Systems::HealthSystem);
            entity.Init().Command(Commands::HealCommand{1});
        }
        // Each frame gives back its ten entities before it ends, so the load stays the same from
        // frame to frame.
        for (Entity& entity : filter) entity.Dispose();
        RunWholeFrame(world);
    }
    EXPECT_EQ(allocations, before);
}

#endif
