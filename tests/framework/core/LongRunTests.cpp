// Thousands of frames of a small war in two worlds: entities shoot each other, die within their own reactions, spawn
// others there, and keep links to whatever their slots have become.
#include "foundation/Random.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/async/Jobs.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "tests/framework/core/TestTypes.h"

#include <gtest/gtest.h>

#include <vector>

using namespace VOSKFramework::Core;
using namespace Components;
using foundation::Random;

namespace {

// Shared by both worlds. The field alive counts system objects through constructor and destructor,
// so it returns to 0 only if none is leaked.
struct Census {
    int alive = 0, born = 0, hits = 0, alarms = 0;
} census;

struct HitCommand {
    // A link rather than a pointer, because the shooter may have ended before the answer to its
    // hit is sent.
    AliveEntity From;
    int Damage = 0;
};
struct AlarmCommand {};

// Declared ahead because a dying soldier spawns another, and Spawn() needs the class below.
void Spawn(World& world);

class SoldierSystem final : public SystemOf<SoldierSystem, BaseSystem, IUpdatable, IReactCommand<HitCommand>,
                                            IReactGlobalCommand<AlarmCommand>> {
public:
    SoldierSystem() { ++census.alive; }
    ~SoldierSystem() override { --census.alive; }

    void InitSystem() override {
        guid = Owner->GUID;
        soldiers = &Owner->World->GetFilter<HealthComponent>();
    }

    void UpdateLocal() override {
        // The GUID noted at the start would differ if the slot had passed to another entity while
        // this system still ran.
        ASSERT_EQ(Owner->GUID, guid) << "a system outlived its entity";
        if (Entity* const enemy = target.Get()) {
            ASSERT_TRUE(enemy->GetComponent<HealthComponent>());
            // The hit may come back and end this very entity, so nothing is done after it.
            return enemy->Command(HitCommand{Owner, Random::Range(1, 5)});
        }
        soldiers->ForceUpdateFilter();
        // There is no break, so a later pick replaces an earlier one, and the soldier itself is
        // not excluded.
        for (Entity& other : *soldiers)
            if (Random::Range(0, 4) == 0) target = &other;
    }

    void CommandReact(const HitCommand& hit) override {
        ++census.hits;
        health->Value -= hit.Damage;
        if (health->Value > 0) return;
        // Fetched before the owner may be disposed of, as Spawn() needs it afterwards.
        World& world = *Owner->World;
        if (Random::Range(0, 2) == 0)
            Owner->Dispose();
        else
            VOSKDestroyEndOfFrame(*Owner);
        Spawn(world);
        if (Entity* const killer = hit.From.Get()) killer->Command(HitCommand{Owner, 1});   // may answer once more
        if (Random::Range(0, 10) == 0) EntityManager::Command(AlarmCommand{}, EntityManager::AllWorld);
        ASSERT_LE(health->Value, 0) << "what was removed can be read to the end";
    }

    void CommandGlobalReact(const AlarmCommand&) override {
        ++census.alarms;
        if (Random::Range(0, 20) == 0) return Owner->Dispose();
        if (Random::Range(0, 20) != 0) return;
        // Owner is used once more after the removal, which relies on it staying readable during
        // the reaction.
        Owner->RemoveVoskSystem(*this);
        VOSKDestroyEndOfFrame(*Owner);
    }

private:
    Required<HealthComponent> health{this};
    foundation::Guid guid;
    EntitiesFilter* soldiers = nullptr;
    AliveEntity target;
};

void Spawn(World& world) {
    ++census.born;
    Entity& soldier = Entity::Get(world, "Soldier");
    // No HealthComponent is added here; the system's required field brings it, and the filters
    // count soldiers by it.
    soldier.AddVoskSystem(new SoldierSystem);
    soldier.Init();
}

TEST(LongRun, ThousandsOfFramesLeaveNothingBehind) {
    // A fixed seed makes the random choices repeatable.
    Random::Seed(11);
    std::size_t slots = 0;
    {
        EntityManager manager(2);
        for (int frame = 0; frame < 3000; ++frame) {
            EntityManager::ForEachWorld([](World& world) {
                while (world.GetFilter<HealthComponent>().Count() < 30) {
                    Spawn(world);
                    // Refreshed by hand so that Count() sees the newcomer within the frame; the
                    // loop condition depends on it.
                    world.GetFilter<HealthComponent>().ForceUpdateFilter();
                }
            });
            EntityManager::ForEachWorld([](World& world) { RunWholeFrame(world); });
        }
        // Read inside the block, since the worlds go with the manager at its end, before the count
        // of living systems is checked.
        EntityManager::ForEachWorld([&](World& world) { slots = std::max(slots, world.Entities.size()); });
    }
    EXPECT_EQ(census.alive, 0);
    EXPECT_GT(census.born, 5000);
    EXPECT_GT(census.hits, 20000);
    EXPECT_GT(census.alarms, 5000);
    // More than 5000 births have to fit into at most 256 slots per world.
    EXPECT_LE(slots, 256u) << "slots are used again";
}

}   // namespace
