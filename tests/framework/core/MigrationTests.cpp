/*
 * Checks what happens when an entity moves between two worlds: what travels with it, which world
 * still calls its systems, and how hooks that throw, end the entity or redirect it are dealt with.
 * The fixture starts an entity in world 0 and lets two frames pass; the tests then move it, send
 * commands to both worlds, run frames and compare the call log of a system. SetWorld keeps the
 * same entity object and gives it a slot in the other world, while MirgrateEntity ends the old
 * entity and returns one that carries its GUID.
 */
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/Migration.h"
#include "tests/framework/core/TestTypes.h"

#include <gtest/gtest.h>

#include <functional>
#include <stdexcept>
#include <string>
#include <utility>

using namespace VOSKFramework::Core;
using Commands::HealCommand;
using Components::HealthComponent;

namespace {

class TravellingSystem final
    : public SystemOf<TravellingSystem, BaseSystem, IBeforeMigrationToWorld, IAfterMigrationToWorld,
                      IReactCommand<HealCommand>, IReactGlobalCommand<HealCommand>, IUpdatable> {
public:
    void InitSystem() override { Calls += "init "; }
    // The log holds the index of the world at the time of the call: a move from 0 to 1 reads
    // "before0 after1", so the switch lies between the two hooks.
    void BeforeMigration() override { Calls += "before" + std::to_string(Owner->World->Index()) + " "; }
    void AfterMigration() override { Calls += "after" + std::to_string(Owner->World->Index()) + " "; }
    void CommandReact(const HealCommand&) override { Calls += "local "; }
    void CommandGlobalReact(const HealCommand&) override { Calls += "global "; }
    void UpdateLocal() override { Calls += "update "; }
    std::string Calls;
};

void RunFrame(World& world) {
    // The updates come before EndFrame(), which brings filters and freed slots up to date.
    world.GlobalUpdateSystem.Update();
    world.GlobalUpdateSystem.LateUpdate();
    world.EndFrame();
}

struct Migration : testing::Test {
    // The members below are ready by now, as they are initialised before this body runs.
    Migration() {
        entity.AddComponent<HealthComponent>().Value = 3;
        entity.AddVoskSystem(system);
        entity.Init();
        // The frames let the start settle, and the log is then cleared, so that a test sees just
        // the calls it causes.
        for (int i = 0; i < 2; ++i) EntityManager::ForEachWorld(RunFrame);
        system->Calls.clear();
    }

    // The order of these members matters: the worlds come from the manager, and the entity needs
    // home.
    EntityManager manager{2};
    World& home = *EntityManager::GetWorld(0);
    World& other = *EntityManager::GetWorld(1);
    foundation::Ref<TravellingSystem> system = new TravellingSystem;
    Entity& entity = Entity::Get(home, "Traveller");
};

}   // namespace

TEST_F(Migration, KeepsTheEntityWithAllThatItHas) {
    EntitiesFilter& left = home.GetFilter<HealthComponent>();
    EntitiesFilter& reached = other.GetFilter<HealthComponent>();
    const HealthComponent* const health = entity.GetComponent<HealthComponent>();
    const AliveEntity link = &entity;
    // Kept because entity.Index refers to the slot in the new world after the move.
    const int oldSlot = entity.Index;

    entity.SetWorld(other);
    EXPECT_EQ(entity.World, &other);
    EXPECT_EQ(other.Entities[static_cast<std::size_t>(entity.Index)], &entity);
    EXPECT_EQ(entity.GetComponent<HealthComponent>(), health);
    EXPECT_EQ(health->Value, 3);
    EXPECT_EQ(link.Get(), &entity);
    // The filter of the old world loses the entity at once, without waiting for a frame.
    EXPECT_EQ(left.Count(), 0);
    EXPECT_EQ(home.TryGetEntityByID(entity.GUID), nullptr);
    EXPECT_EQ(other.TryGetEntityByID(entity.GUID), &entity);

    home.Command(HealCommand{});
    other.Command(HealCommand{});
    entity.Command(HealCommand{});
    RunFrame(home);
    RunFrame(other);
    // Three commands were sent and two heard: home no longer reaches the system, other gives
    // "global" and the entity itself "local". Of the two frames only the one in other updates it.
    EXPECT_EQ(system->Calls, "before0 after1 global local update ");
    EXPECT_EQ(reached.FirstOrDefault(), &entity);

    // The slot that it left serves others.
    RunFrame(home);
    Entity& next = Entity::Get(home, "Next");
    // A second frame end in home has freed the slot, and its next user must not see the components
    // that moved away.
    EXPECT_EQ(next.Index, oldSlot);
    EXPECT_EQ(next.GetComponent<HealthComponent>(), nullptr);
}

TEST_F(Migration, TakesAnEntityThatIsNotLiveYet) {
    Entity& early = Entity::Get(home, "Early");
    early.AddComponent<HealthComponent>();
    // Moved before Init(), so there is nothing registered in home to undo; its start and its end
    // both take place in other.
    early.SetWorld(other);
    early.Init();
    early.Dispose();
    for (int i = 0; i < 3; ++i) EntityManager::ForEachWorld(RunFrame);
    EXPECT_FALSE(early.IsAlive);
}

TEST_F(Migration, SurvivesAnEntityThatEndsDuringMigration) {
    // The entity ends once before it has changed worlds and once just after.
    for (const Moment moment : {Moment::BeforeMigration, Moment::AfterMigration}) {
        class EndingSystem final : public SystemOf<EndingSystem, BaseSystem, IReactGlobalCommand<HealCommand>> {
        public:
            explicit EndingSystem(Moment end) : end(end) {}
            void CommandGlobalReact(const HealCommand&) override { ADD_FAILURE() << "it has ended"; }

        private:
            void Follow(Moment moment) override {
                // The base call comes first, so the system has gone through the moment itself
                // before its entity ends in it.
                SystemOf::Follow(moment);
                if (moment == end) Owner->Dispose();
            }
            const Moment end;
        };
        Entity& ending = Entity::Get(home, "Ending");
        ending.AddVoskSystem(new EndingSystem(moment));
        ending.Init().SetWorld(other);
        for (int i = 0; i < 3; ++i) {
            EntityManager::ForEachWorld(RunFrame);
            // Sent to both worlds, so that a binding left in either one would reach the failing
            // reaction.
            EntityManager::Command(HealCommand{}, EntityManager::AllWorld);
        }
        EXPECT_FALSE(ending.IsAlive);
    }
}

TEST_F(Migration, AHookMayChangeWhoTravelsAndWhere) {
    class GuideSystem final : public SystemOf<GuideSystem, BaseSystem, IBeforeMigrationToWorld, IAfterMigrationToWorld,
                                              IReactGlobalCommand<HealCommand>> {
    public:
        void BeforeMigration() override { before(); }
        void AfterMigration() override { after(); }
        void CommandGlobalReact(const HealCommand&) override { ++commands; }
        std::function<void()> before = [] {}, after = [] {};
        int commands = 0;
    };
    const foundation::Ref guide = new GuideSystem;
    Entity &convoy = Entity::Get(home, "Convoy").Init(), &village = Entity::Get(home, "Village").Init();
    convoy.AddVoskSystem(guide);
    const foundation::Ref joining = new TravellingSystem;
    // Added while the move is under way, joining travels along: it is told of the arrival but not
    // of the departure, hence "init after1".
    guide->before = [&] { convoy.AddVoskSystem(joining); };
    // The guide leaves the traveller on arrival and settles on village, which is still in home.
    guide->after = [&] {
        convoy.RemoveVoskSystem(*guide);
        village.AddVoskSystem(guide);
    };
    convoy.SetWorld(other);
    home.Command(HealCommand{});
    EXPECT_EQ(joining->Calls, "init after1 ");
    other.Command(HealCommand{});
    EXPECT_EQ(joining->Calls, "init after1 global ");
    // It heard the command in home and not the one in other, so the binding moved with it.
    EXPECT_EQ(guide->commands, 1) << "it stays with the village alone";

    World& third = EntityManager::AddWorld();
    guide->before = [&, isFirst = true]() mutable {
        // The hook sends the entity elsewhere in the middle of the move. The flag is cleared at
        // the first call, so a nested call of the hook does not start yet another move.
        if (std::exchange(isFirst, false)) village.SetWorld(third);
    };
    guide->after = [] {};
    village.SetWorld(other);
    // The move begun inside the hook wins, and the outer one to other is given up.
    EXPECT_EQ(village.World, &third);
    EntityManager::Command(HealCommand{}, EntityManager::AllWorld);
    // One more than before: the guide is bound in a single world, though the command went to
    // three.
    EXPECT_EQ(guide->commands, 2);
}

TEST_F(Migration, LeavesBehindASystemThatTheNewWorldRefuses) {
    class AnsweringSystem final : public SystemOf<AnsweringSystem, BaseSystem, IRequestProvider<int>> {
    public:
        // A world accepts one provider of a request type, which makes the second AnsweringSystem
        // impossible in other.
        int Request() override { return 1; }
    };
    entity.AddVoskSystem(new AnsweringSystem);
    Entity::Get(other, "Oracle").Init().AddVoskSystem(new AnsweringSystem);
    EXPECT_THROW(entity.SetWorld(other), std::logic_error) << "a world has one that answers";
    EXPECT_EQ(entity.GetSystem<AnsweringSystem>(), nullptr);
    entity.SetWorld(home);
    // The entity did arrive despite the exception: its other system saw both moves in full, and
    // just the refused one was left behind.
    EXPECT_EQ(system->Calls, "before0 after1 before1 after0 ");
}

TEST_F(Migration, AHookThatThrowsCostsOnlyItself) {
    class FaultySystem final
        : public SystemOf<FaultySystem, BaseSystem, IBeforeMigrationToWorld, IAfterMigrationToWorld> {
    public:
        void BeforeMigration() override { throw std::runtime_error("before"); }
        void AfterMigration() override { throw std::runtime_error("after"); }
    };
    Entity& convoy = Entity::Get(home, "Convoy");
    convoy.AddVoskSystem(new FaultySystem);
    const foundation::Ref behind = new TravellingSystem;
    // Added after the faulty system, so its own hooks are due after the throw and show that the
    // move went on.
    convoy.AddVoskSystem(behind);
    convoy.Init();
    const foundation::Log::Capture log;
    // Both hooks throw during one move. The first error is rethrown when the move is done, the
    // second goes to the log.
    EXPECT_THROW(convoy.SetWorld(other), std::runtime_error);
    EXPECT_TRUE(log.Has("after")) << "the caller hears only of the first";
    convoy.Command(HealCommand{});
    other.Command(HealCommand{});
    RunFrame(other);
    EXPECT_EQ(behind->Calls, "init before0 after1 local global update ");
    // Both hooks throw again on the way back, and the entity still arrives.
    EXPECT_THROW(convoy.SetWorld(home), std::runtime_error) << "nothing is left half bound";
    EXPECT_EQ(convoy.World, &home);
}

TEST_F(Migration, ASystemThatAFailedReplacementAddsBeginsWithTheNextInit) {
    const foundation::Ref added = new TravellingSystem, taken = new TravellingSystem;
    Entity::Get(other, "Village").AddVoskSystem(taken);
    // Set after AddComponent() has run the hooks on the live entity, so it takes effect during the
    // move. It replaces what the entity holds with two systems, of which taken already belongs to
    // village.
    entity.AddComponent<Components::ToldComponent>().afterInit = [&] { entity.Inject({}, {added, taken}); };
    EXPECT_THROW(entity.SetWorld(other), std::logic_error) << "one system on two entities";
    entity.Init();
    RunFrame(other);
    // The refusal of taken left added on the entity without a start. It is told of the arrival,
    // and its "init" comes with the Init() above.
    EXPECT_EQ(added->Calls, "after1 init update ");
}

TEST_F(Migration, FindsTheEntityByItsGuid) {
    const Entity* const rebuilt = World::MirgrateEntity(entity.GUID, home, other);
    // Stops the test here, since the pointer is needed for what follows.
    ASSERT_NE(rebuilt, nullptr);
    EXPECT_EQ(other.TryGetEntityByID(entity.GUID), rebuilt);
    // The former object is dead although its GUID is found in other.
    EXPECT_FALSE(entity.IsAlive);
    foundation::Log::Capture log;
    // The GUID is no longer in home, so a second attempt gives null and a note in the log, not an
    // exception.
    EXPECT_EQ(World::MirgrateEntity(entity.GUID, home, other), nullptr);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Info, "we dont have needed entity " + entity.GUID.Text()));
}
