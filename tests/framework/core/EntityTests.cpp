/*
 * Checks the life of an entity with its components and systems: the order of hooks, what a failing
 * hook leaves behind, lookup by type, and when a slot is handed out again. The hooks append words
 * to a shared journal, and the expectations compare that text, so the order of calls is itself the
 * result. The fixture empties the journal before a test, and some tests empty it again halfway to
 * look at one phase. Disposal comes in two steps: the hooks run at once, while memory and fields
 * are let go at the end of the frame, which is why many tests call EndFrame() before they look
 * again.
 */
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/collections/IntHashSet.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

#include <functional>
#include <stdexcept>

using namespace VOSKFramework::Core;
using namespace Components;
using Commands::HealCommand;
using foundation::Ref;
using testing::HasSubstr;

namespace {

// Does what a test wants of it.
class ActingSystem final
    : public SystemOf<ActingSystem, BaseSystem, IAfterEntityInit, IHavePause, IReactCommand<HealCommand>> {
public:
    // The callback runs inside CommandReact, so a test can remove the system or end its entity in
    // the middle of a reaction.
    explicit ActingSystem(std::function<void(ActingSystem&)> react = {}) : react(std::move(react)) {}
    // A "?" in the journal means that the required component was not there with its default of 10
    // when the hook ran.
    void InitSystem() override { journal += health->Value == 10 ? "InitSystem " : "?"; }
    void AfterEntityInit() override { journal += "AfterEntityInit "; }
    void BeforeDispose() override { journal += "SystemBeforeDispose "; }
    // Reads the component on purpose: it has to be reachable still while the system is disposed
    // of.
    void Dispose() override { journal += health->Value > 0 ? "SystemDispose " : "?"; }
    void Pause() override { journal += "Pause "; }
    void UnPause() override { journal += "UnPause "; }
    void CommandReact(const HealCommand&) override {
        // The callback comes before the read of health below, so "heard 10" after a removal proves
        // that the field outlived it.
        if (react) react(*this);
        journal += "heard " + std::to_string(health->Value) + " ";
    }

    // The tests add no HealthComponent for this system and still read 10, so the requirement
    // itself brings the component to the entity.
    Required<HealthComponent> health{this};

private:
    std::function<void(ActingSystem&)> react;
};

struct EntityTest : testing::Test {
    EntityTest() { journal.clear(); }

    // Declared before world, because members are initialised in this order and Default() needs the
    // manager's world.
    EntityManager manager;
    World& world = EntityManager::Default();
};

TEST_F(EntityTest, LivesInAFixedOrder) {
    Entity& entity = Entity::Get("Enemy");
    entity.AddVoskSystem(new ActingSystem);
    entity.AddComponent<ToldComponent>();
    EXPECT_EQ(journal, "");
    // The second Init() must add nothing: the journal below holds one start, in which the
    // component's hooks and the system's alternate.
    entity.Init().Init();
    EXPECT_EQ(journal, "Init InitSystem AfterInit AfterEntityInit ");

    journal.clear();
    entity.Dispose();
    // A repeated Dispose() is without effect, so the expected text has a single set of four words.
    entity.Dispose();
    EXPECT_EQ(journal, "SystemBeforeDispose BeforeDispose Dispose SystemDispose ");
    // The component's destructor writes "~told " during EndFrame(), not during Dispose().
    world.EndFrame();
    EXPECT_THAT(journal, testing::EndsWith("~told "));
}

TEST_F(EntityTest, AdditionsToALiveEntityAreInitialisedAtOnce) {
    Entity& entity = Live();
    EXPECT_TRUE(entity.AddVoskSystem(new ActingSystem));
    entity.AddComponent<ToldComponent>();
    // On a live entity an addition runs through its whole start before the call returns, so the
    // words of the system stand together, ahead of those of the component.
    EXPECT_EQ(journal, "InitSystem AfterEntityInit Init AfterInit ");
    EXPECT_FALSE(entity.AddVoskSystem(new ActingSystem)) << "it has one of that type";
    entity.Command(HealCommand{});
    // "heard" follows straight after "AfterInit", which shows that the refused second system ran
    // no hook and hears no command.
    EXPECT_THAT(journal, testing::EndsWith("AfterInit heard 10 "));
}

// A system that adds further components and systems while its entity is being initialised.
class GrowingSystem final : public SystemOf<GrowingSystem> {
public:
    // Both additions are made in the middle of Init(), and must go through the same phases as if
    // they had been there before it.
    void InitSystem() override {
        Owner->AddComponent<ToldComponent>();
        Owner->AddVoskSystem(new ActingSystem);
    }
};

TEST_F(EntityTest, AdditionsByInitHooksAreInitialisedToo) {
    Entity& entity = Live(new GrowingSystem);
    // Here the phases of the component and the added system interleave, as they do when an entity
    // starts as a whole.
    EXPECT_EQ(journal, "Init InitSystem AfterInit AfterEntityInit ");
    entity.Command(HealCommand{});
    EXPECT_THAT(journal, testing::EndsWith("heard 10 "));
}

TEST_F(EntityTest, ASystemMayRemoveItselfOrItsEntityWhileItReacts) {
    // These references keep the two system objects alive past EndFrame(), so that their emptied
    // fields can be examined below.
    const Ref<ActingSystem> removed = new ActingSystem([](ActingSystem& self) { self.Owner->RemoveVoskSystem(self); });
    const Ref<ActingSystem> disposed = new ActingSystem([](ActingSystem& self) { self.Owner->Dispose(); });
    Live(removed).Command(HealCommand{});
    Live(disposed).Command(HealCommand{});
    EXPECT_THAT(journal, HasSubstr("SystemDispose heard 10 ")) << "its fields can be read to the end";
    EXPECT_THAT(journal, testing::EndsWith("SystemDispose heard 10 "));

    // Up to here a removed system could still read its fields; the end of the frame unbinds them,
    // and using one then throws an error that names both types.
    world.EndFrame();
    for (const auto& system : {removed, disposed}) {
        try {
            system->health->Value = 1;
            ADD_FAILURE() << "an empty field was used";
        } catch (const std::logic_error& error) {
            EXPECT_STREQ(error.what(), "ActingSystem has no HealthComponent");
        }
    }
}

TEST_F(EntityTest, ASystemWhoseInitThrowsIsRemovedAndUnbound) {
    class FailingSystem final : public SystemOf<FailingSystem, BaseSystem, IReactCommand<HealCommand>> {
    public:
        void InitSystem() override { throw std::runtime_error("no view"); }
        void CommandReact(const HealCommand&) override { ADD_FAILURE(); }
    };
    Entity& entity = Live();
    // The exception reaches the caller, but the system is already off the entity, and the command
    // below finds no listener.
    EXPECT_THROW(entity.AddVoskSystem(new FailingSystem), std::runtime_error);
    EXPECT_EQ(entity.GetSystem<FailingSystem>(), nullptr);
    entity.Command(HealCommand{});
}

TEST_F(EntityTest, SystemsThatAFailedStartLeftUnreadyHearNoCommandsUntilTheyBegin) {
    class MoodySystem final : public SystemOf<MoodySystem, BaseSystem, IReactCommand<HealCommand>> {
    public:
        void InitSystem() override {
            // Fails at the first start and succeeds at the second, so starts tells how often it
            // was tried.
            if (++starts == 1) throw std::runtime_error("no view");
        }
        void CommandReact(const HealCommand&) override { ++commands; }
        int starts = 0, commands = 0;
    };
    class LaterSystem final : public SystemOf<LaterSystem, BaseSystem, IReactCommand<HealCommand>> {
    public:
        void CommandReact(const HealCommand&) override { ++commands; }
        int commands = 0;
    };
    Entity& entity = Entity::Get("moody");
    const foundation::Ref moody = new MoodySystem;
    const foundation::Ref later = new LaterSystem;
    entity.AddVoskSystem(moody);
    entity.AddVoskSystem(later);
    // Unlike a system added to a live entity, one that fails in the entity's own Init() stays on
    // it. LaterSystem is held back too, though it did nothing wrong.
    EXPECT_THROW(entity.Init(), std::runtime_error);
    entity.Command(HealCommand{});
    EXPECT_EQ(moody->commands + later->commands, 0);

    // The second Init() tries again: moody reaches 2 starts, and both systems hear this one
    // command, not the one sent before.
    entity.Init().Command(HealCommand{});
    EXPECT_EQ(moody->starts, 2);
    EXPECT_EQ(moody->commands, 1);
    EXPECT_EQ(later->commands, 1);
}

TEST_F(EntityTest, AHookThatThrowsAfterTheStartKeepsNoOtherSystemFromWorking) {
    class FaultySystem final : public SystemOf<FaultySystem, BaseSystem, IAfterEntityInit, IUpdatable> {
    public:
        void AfterEntityInit() override { throw std::runtime_error("no view"); }
        void UpdateLocal() override { ADD_FAILURE() << "it is half started"; }
    };
    Entity& entity = Entity::Get("half");
    // Two hooks throw in one start, this one and AfterEntityInit below; neither may keep
    // HealthSystem from being registered.
    entity.AddComponent<ToldComponent>().afterInit = [] { throw std::runtime_error("no icon"); };
    entity.AddComponent<HealthComponent>();
    entity.AddVoskSystem(new FaultySystem);
    entity.AddVoskSystem(new Systems::HealthSystem);
    EXPECT_THROW(entity.Init(), std::runtime_error);
    world.EndFrame();
    RunWholeFrame(world);
    EXPECT_EQ(entity.GetSystem<FaultySystem>(), nullptr) << "as on a live entity";
    // One whole frame gives one update; the EndFrame() before it counts for none.
    EXPECT_EQ(entity.GetSystem<Systems::HealthSystem>()->updates, 1);
    EXPECT_EQ(world.GetFilter<HealthComponent>().Count(), 1);
}

TEST_F(EntityTest, ASlotIsFreeAfterTheSecondFrameAndLinksToItStayDead) {
    Entity& first = Live();
    // The link remembers which life of the slot it was made for, not just the address.
    const AliveEntity link = &first;
    EXPECT_EQ(link.Get(), &first);
    first.Dispose();
    EXPECT_EQ(link.Get(), nullptr);
    // A link made from an entity that has already ended is dead from the outset.
    EXPECT_FALSE(AliveEntity(&first).IsAlive());

    for (int frame = 0; frame < 2; ++frame) {
        // The slot is withheld through two frame ends: both rounds get another entity, and the
        // Get() after the loop gets this one.
        EXPECT_NE(&Entity::Get("Next"), &first);
        world.EndFrame();
    }
    EXPECT_EQ(&Entity::Get("Next"), &first);
    // The same address is alive again, yet the old link stays dead, since it belongs to the former
    // life.
    EXPECT_FALSE(link.IsAlive());
    EXPECT_TRUE(IsAlive(&first));
}

TEST_F(EntityTest, ComponentsAreHeldByTypeAndStartFromTheirDefaults) {
    Entity& entity = Live();
    EXPECT_EQ(entity.GetComponent<HealthComponent>(), nullptr);
    HealthComponent& health = entity.GetOrAddComponent<HealthComponent>();
    EXPECT_EQ(&entity.GetOrAddComponent<HealthComponent>(), &health);
    // With one of its type present, the component handed in is left aside and the present one
    // returned.
    EXPECT_EQ(&entity.GetOrAddComponent(Ref(new HealthComponent)), &health);
    EXPECT_EQ(entity.GetComponent(foundation::HashOfName("HealthComponent")), &health);
    EXPECT_TRUE(IsAlive(&health));
    health.Value = 3;

    const Ref<HealthComponent> removed = &health;
    // AddComponent replaces where GetOrAddComponent keeps: the 3 set above is gone and the default
    // 10 is back.
    EXPECT_EQ(entity.AddComponent<HealthComponent>().Value, 10) << "the new one takes the place of the old one";
    EXPECT_FALSE(IsAlive(removed.get()));
    // A removed component still knows its former owner, and so can be put back below with its
    // value of 3.
    EXPECT_EQ(removed->Owner, &entity);
    entity.RemoveComponent(removed->GetTypeHashCode());
    EXPECT_FALSE(entity.ContainsMask<HealthComponent>());

    EXPECT_EQ(&entity.GetOrAddComponent(removed), removed.get());
    entity.RemoveComponent<HealthComponent>();
    // Handed over as a base reference, it is still filed under its concrete type, as the next
    // lookup shows.
    entity.AddComponent(Ref<BaseComponent>(removed));
    EXPECT_EQ(entity.GetComponent<HealthComponent>()->Value, 3);
    EXPECT_THROW(Live().AddComponent(removed), std::logic_error) << "one component on two entities";
}

TEST_F(EntityTest, IsFoundByWhatItHolds) {
    Entity& entity = Live();
    entity.AddComponent<ToldComponent>();
    entity.AddComponent<ItemTagComponent>();
    const Filter told = Filter::Get<ToldComponent>(), both = Filter::Get<ToldComponent, HealthComponent>();
    EXPECT_TRUE(entity.ContainsMask(told) && !entity.ContainsMask(both) && entity.ContainsAnyFromMask(both));
    // An empty mask asks for nothing, so it is contained in full, but there is no part of it that
    // the entity could have. The empty hash set below behaves alike.
    EXPECT_TRUE(entity.ContainsMask(Filter()) && !entity.ContainsAnyFromMask(Filter()));
    IntHashSet hashes;
    EXPECT_TRUE(entity.ContainsMask(hashes) && !entity.ContainsAnyFromMask(hashes));
    hashes.Add(told[0]);
    EXPECT_TRUE(entity.ContainsMask(hashes));
    hashes.Add(both[1]);
    EXPECT_TRUE(!entity.ContainsMask(hashes) && entity.ContainsAnyFromMask(hashes));
    // Lookup works through an interface as well as through the concrete type.
    EXPECT_EQ(entity.GetComponentTypeOf<IItemTagComponent>(), entity.GetComponent<ItemTagComponent>());
    EXPECT_THAT(entity.GetComponentsByType<BaseComponent>(),
                testing::ElementsAre(entity.GetComponent<ToldComponent>(), entity.GetComponent<ItemTagComponent>()));
}

TEST_F(EntityTest, HearsNothingWhilePaused) {
    Entity& entity = Live(new ActingSystem);
    entity.Pause();
    // A command sent during the pause is dropped, not kept for later: no "heard" follows UnPause.
    entity.Command(HealCommand{});
    entity.UnPause();
    EXPECT_THAT(journal, testing::EndsWith("Pause UnPause "));
}

}   // namespace
