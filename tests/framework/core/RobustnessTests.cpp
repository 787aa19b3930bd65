// The invariants that keep a world whole when hooks throw, end their own entity, or act on one that has ended.
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/async/Awaiters.h"
#include "framework/core/async/Jobs.h"
#include "framework/core/commands/CommandQueueManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/core/systems/TimersGlobalSystem.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <atomic>
#include <functional>
#include <future>
#include <set>
#include <stdexcept>
#include <thread>
#include <vector>

using namespace VOSKFramework::Core;
using namespace Components;
using foundation::Log;
using foundation::Ref;

namespace {

void Fail() { throw std::runtime_error("broken hook"); }

// An empty function stands for a hook that does nothing. Designated initialisers must follow the
// order of declaration, so a new field's place matters to the tests.
struct Hooks {
    std::function<void()> init{}, beforeDispose{}, dispose{}, entityReact{}, afterInit{}, start{};
};

// The counters show from outside whether the system is registered and how often it was started,
// while the hooks let a test act in the middle of it.
class HookedSystem final : public SystemOf<HookedSystem, BaseSystem, IGlobalStart, IUpdatable, IAfterEntityInit,
                                           IReactEntity, IOnThreadStartInit> {
public:
    explicit HookedSystem(Hooks hooks = {}) : hooks(std::move(hooks)) {}
    void InitSystem() override { Call(hooks.init); }
    void BeforeDispose() override { Call(hooks.beforeDispose); }
    void Dispose() override { Call(hooks.dispose); }
    void EntityReact(Entity&, bool) override { Call(hooks.entityReact); }
    void AfterEntityInit() override {
        // Counted before the hook is called, so a hook that throws is counted too.
        ++afterInits;
        Call(hooks.afterInit);
    }
    void GlobalStart() override { Call(hooks.start); }
    void OnThreadStartInit() override { ++threadStarts; }
    void UpdateLocal() override { ++updates; }

    int updates = 0, afterInits = 0, threadStarts = 0;

private:
    static void Call(const std::function<void()>& hook) {
        // Calling an empty std::function would throw, so the hooks left out are skipped.
        if (hook) hook();
    }
    const Hooks hooks;
};

struct RobustnessTest : testing::Test {
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) RunWholeFrame(world);
    }
    // Takes more entities than the world has free slots, so that every freed slot is among them.
    void ExpectDistinctEmptySlots() {
        // An ended entity's slot is handed out again after two frame ends.
        RunFrames(2);
        std::set<Entity*> taken;
        for (int i = 0; i < World::StartEntitiesCount; ++i) {
            Entity& entity = Entity::Get("Newborn");
            // A slot that was freed twice would come up twice here, and the insertion would fail.
            EXPECT_TRUE(taken.insert(&entity).second);
            EXPECT_FALSE(entity.GetComponentTypeOf<BaseComponent>());
            EXPECT_FALSE(entity.GetSystem<BaseSystem>());
            EXPECT_FALSE(entity.IsPaused);
        }
    }

    // Declared before the manager and so destroyed after it, which lets it catch what is logged
    // while the worlds end.
    Log::Capture log;
    EntityManager manager;
    World& world = EntityManager::Default();
};

TEST_F(RobustnessTest, AThrowingDisposeHookCostsOneStep) {
    for (const Hooks& hooks : {Hooks{.beforeDispose = Fail}, Hooks{.dispose = Fail}}) {
        log.entries.clear();
        const Ref system = new HookedSystem(hooks);
        const AliveEntity broken = &Live(system), next = &Live();
        VOSKDestroyEndOfFrame(*broken.Entity);
        // The second entity is queued behind the one that throws, and has to be destroyed all the
        // same.
        VOSKDestroyEndOfFrame(*next.Entity);
        RunFrames(3);
        EXPECT_FALSE(broken.IsAlive());
        EXPECT_FALSE(next.IsAlive());
        // The first frame updates the system before the request is carried out at its end; the
        // later two no longer reach it.
        EXPECT_EQ(system->updates, 1);
        EXPECT_EQ(log.entries.size(), 1u);
    }
}

TEST_F(RobustnessTest, DisposeFinishesBeforeItRethrows) {
    Entity& entity = Live(new HookedSystem({.dispose = Fail}));
    // The error comes out after the work is done, so the slot is given back once and empty.
    EXPECT_THROW(entity.Dispose(), std::runtime_error);
    ExpectDistinctEmptySlots();
}

TEST_F(RobustnessTest, ASystemIsRemovedEvenIfItsDisposeThrows) {
    const Ref system = new HookedSystem({.dispose = Fail});
    EXPECT_THROW(Live(system).RemoveVoskSystem(*system), std::runtime_error);
    RunFrames(1);
    // Zero, as the system had left the entity before the first frame, in spite of the exception.
    EXPECT_EQ(system->updates, 0);
}

TEST_F(RobustnessTest, AFailedDeferredRemovalSparesTheOthers) {
    Entity& entity = Live();
    auto& broken = entity.AddComponent<ToldComponent>();
    // The first request in the queue throws; the second must still be carried out, and one log
    // entry stands for the one failure.
    broken.dispose = Fail;
    world.Command(Commands::RemoveVoskComponentWorldCommand{&broken});
    world.Command(Commands::RemoveVoskComponentWorldCommand{&entity.AddComponent<NPCTagComponent>()});
    RunFrames(2);
    EXPECT_FALSE(entity.GetComponentTypeOf<BaseComponent>());
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(RobustnessTest, AMissingSingleIsAnErrorThatNamesItsType) {
    // With no such component in the world there is nothing to refer to, so the call throws instead
    // of returning.
    EXPECT_THAT([] { SingleOf<LeaderComponent>(); },
                testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("LeaderComponent")));
    const auto& leader = Live().AddComponent<LeaderComponent>();
    EXPECT_EQ(&SingleOf<LeaderComponent>(), &leader);
}

TEST_F(RobustnessTest, AFailedDeferredAdditionIsNotRepeated) {
    Entity &holder = Live(), &other = Live();
    const Ref<BaseComponent> taken = &holder.AddComponent<HealthComponent>();
    // Cannot succeed, since the component already sits on holder.
    world.Command(Commands::AddVoskComponentWorldCommand{taken, &other});
    world.Command(Commands::AddVoskComponentWorldCommand{new NPCTagComponent, &other});
    RunFrames(2);
    EXPECT_TRUE(other.ContainsMask<NPCTagComponent>());
    // Two frames pass and one entry appears: the failed request was dropped, not tried again in
    // the second.
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(RobustnessTest, AThrowingEntityListenerHearsEachChangeOnce) {
    RunFrames(1);
    // The listener's own entity is the change it hears of. It throws then, and three frames still
    // give one entry.
    Live(new HookedSystem({.entityReact = Fail}));
    RunFrames(3);
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(RobustnessTest, AnEndedEntityAcceptsNothing) {
    Entity& entity = Live();
    entity.Dispose();
    // An ended entity still returns a reference, so callers need no check, but the component
    // behind it is not alive.
    EXPECT_FALSE(IsAlive(&entity.AddComponent<IsDeadTagComponent>()));
    entity.GetOrAddComponent<HealthComponent>().Value = 1;
    EXPECT_FALSE(entity.AddVoskSystem(new HookedSystem));
    entity.Pause();
    // Newborns have to come without the component, system or pause that were asked for above.
    ExpectDistinctEmptySlots();
}

TEST_F(RobustnessTest, ASystemThatEndsItsEntityWhileStartingGoesWithIt) {
    Entity& entity = Live();
    int disposals = 0;
    // The system's InitSystem ends the entity, so the addition reports false, and the system is
    // disposed of once with the rest.
    EXPECT_FALSE(
        entity.AddVoskSystem(new HookedSystem({.init = [&] { entity.Dispose(); }, .dispose = [&] { ++disposals; }})));
    EXPECT_EQ(disposals, 1);
    ExpectDistinctEmptySlots();
}

TEST_F(RobustnessTest, ASystemWhoseStartEmptiesItsEntityInVainGoesToo) {
    const Ref<BaseComponent> taken = &Live().AddComponent<HealthComponent>();
    Entity& entity = Live();
    // The injection first empties the entity, this starting system included, and then fails
    // because the component belongs to another entity. The error leaves through InitSystem.
    const Ref system = new HookedSystem({.init = [&] { entity.Inject({taken}, {}); }, .entityReact = Fail});
    // The same, but the hook catches the error itself, so the addition has to notice on its own
    // that the system is gone.
    const Ref careful = new HookedSystem(
        {.init = [&] { EXPECT_THROW(entity.Inject({taken}, {}), std::logic_error); }, .entityReact = Fail});
    EXPECT_THROW(entity.AddVoskSystem(system), std::logic_error);
    entity.Init();
    EXPECT_FALSE(entity.AddVoskSystem(careful));
    entity.SetWorld(EntityManager::AddWorld());
    RunFrames(1);
    // A system still registered as a listener would throw from entityReact and leave an entry
    // here.
    EXPECT_THAT(log.entries, testing::IsEmpty()) << "the old world still calls a system that has left it";
}

TEST_F(RobustnessTest, ASystemBeginsOnceThoughAHookRunsAnotherStart) {
    Entity &nested = Entity::Get("Enemy"), &refilled = Entity::Get("Enemy");
    // The inner Init() does not enter this hook again, or it would recurse without end. It
    // finishes the start, and the failure afterwards must not undo it.
    const Ref first = new HookedSystem({.init = [&] {
        nested.Init();
        Fail();
    }});
    nested.AddVoskSystem(first);
    EXPECT_THROW(nested.Init(), std::runtime_error);

    int starts = 0;
    // Fails once: the injection below meets the error, and the later Init() on the entity starts
    // the system.
    const Ref second = new HookedSystem({.init = [&] {
        if (++starts == 1) Fail();
    }});
    refilled.AddComponent<ToldComponent>().afterInit = [&] {
        EXPECT_THROW(refilled.Inject({}, {second}), std::runtime_error);
    };
    refilled.Init();
    // After the failed start the system is on the entity but not yet begun, so its AfterEntityInit
    // is still due.
    EXPECT_EQ(second->afterInits, 0);
    refilled.Init();

    RunFrames(1);
    for (const auto& system : {first, second}) {
        EXPECT_EQ(system->afterInits, 1);
        EXPECT_EQ(system->updates, 1);
    }
}

TEST_F(RobustnessTest, DisposeFromBeforeDisposeFreesTheSlotOnce) {
    Entity& entity = Live();
    int calls = 0;
    entity.AddVoskSystem(new HookedSystem({.beforeDispose = [&] {
        // The condition keeps the hook from recursing if it were called again; the count of 1
        // below shows that it is not.
        if (++calls == 1) entity.Dispose();
    }}));
    entity.Dispose();
    EXPECT_EQ(calls, 1);
    ExpectDistinctEmptySlots();
}

TEST_F(RobustnessTest, ADestroyRequestForAnEndedEntitySparesTheNextUserOfItsSlot) {
    Entity& ended = Live();
    ended.Dispose();
    RunFrames(2);
    // The slot is free and has a new user before the frame ends and the request is handled. The
    // request must be tied to the former life, not to the address.
    VOSKDestroyEndOfFrame(ended);
    ASSERT_EQ(&Live(), &ended);
    RunFrames(1);
    EXPECT_TRUE(IsAlive(&ended));
}

TEST_F(RobustnessTest, ANewcomerAtTheAddressOfARemovedUpdatableIsUpdated) {
    HookedSystem memory;   // stands for two systems that get the same address, one after the other
    IUpdatable& updatable = memory;
    Entity& first = Live(new HookedSystem);
    world.GlobalUpdateSystem.Register(updatable, &first, true);
    RunFrames(1);
    // Removed and registered again without a frame in between, under another owner. A removal or
    // an ended owner still remembered for the address must not affect the newcomer: one update per
    // frame makes 2.
    world.GlobalUpdateSystem.Register(updatable, &first, false);
    first.Dispose();
    world.GlobalUpdateSystem.Register(updatable, &Live(), true);
    RunFrames(1);
    EXPECT_EQ(memory.updates, 2);
}

TEST_F(RobustnessTest, ASystemAddedDuringAfterInitStartsOnce) {
    const Ref system = new HookedSystem;
    Entity& entity = Entity::Get("Enemy");
    // The system arrives while the entity is starting, so both the addition and the running start
    // could begin it; one of them must leave it to the other.
    entity.AddComponent<ToldComponent>().afterInit = [&] { entity.AddVoskSystem(system); };
    entity.Init();
    RunFrames(1);
    EXPECT_EQ(system->updates, 1);
    EXPECT_EQ(system->afterInits, 1);
}

TEST_F(RobustnessTest, ASystemThatLeavesInItsGlobalStartIsRegisteredNowhere) {
    world.GlobalUpdateSystem.Start();   // from now on a start hook runs in the middle of the registration
    for (const bool endsEntity : {false, true}) {
        Entity& entity = Entity::Get("Enemy");
        // RemoveVoskSystem returns a value, hence the cast that gives both branches the type void.
        const auto leave = [&] { endsEntity ? entity.Dispose() : void(entity.RemoveVoskSystem<HookedSystem>()); };
        // If it were still registered for entity changes, the throwing reaction would show up in
        // the log.
        const Ref system = new HookedSystem({.entityReact = Fail, .start = leave});
        entity.AddVoskSystem(system);
        entity.Init();
        RunFrames(1);
        EXPECT_EQ(system->updates, 0);
        EXPECT_THAT(log.entries, testing::IsEmpty());
    }
}

TEST_F(RobustnessTest, ASystemThatMovesInItsAfterEntityInitIsRegisteredOnce) {
    Entity &from = Entity::Get("Enemy"), &to = Live();
    const Ref<HookedSystem> system = new HookedSystem({.afterInit = [&] {
        // Adding to the live entity runs AfterEntityInit again at once. By then the removal finds
        // nothing on from and returns false, so the system moves once.
        if (from.RemoveVoskSystem<HookedSystem>()) to.AddVoskSystem(system);
    }});
    from.AddVoskSystem(system);
    from.Init();
    RunFrames(1);
    EXPECT_EQ(system->updates, 1);
}

TEST_F(RobustnessTest, ASystemIsOnOneEntityAtATime) {
    const Ref system = new HookedSystem;
    Entity &holder = Live(system), &other = Live();
    // A repeated addition to the same entity is refused quietly; one to another entity is an
    // error, and the owner stays as it was.
    EXPECT_FALSE(holder.AddVoskSystem(system));
    ASSERT_THROW(other.AddVoskSystem(system), std::logic_error);
    EXPECT_EQ(system->Owner, &holder);
    RunFrames(1);
    EXPECT_EQ(system->updates, 1);
}

TEST_F(RobustnessTest, AComponentAddedWhileItsTypeIsBeingReplacedIsReplacedToo) {
    Entity& entity = Live();
    Ref<ToldComponent> interim;
    // The old component adds another of its type while it is being replaced, at a time when the
    // place is already vacant.
    entity.AddComponent<ToldComponent>().dispose = [&] { interim = &entity.GetOrAddComponent<ToldComponent>(); };
    ToldComponent& replacement = entity.AddComponent<ToldComponent>();
    EXPECT_FALSE(IsAlive(interim.get()));
    // One is left, the component that the caller asked for; the interim one was removed like the
    // first.
    EXPECT_EQ(entity.GetComponentsByType<ToldComponent>(), std::vector{&replacement});
}

TEST_F(RobustnessTest, AnInjectionDuringInitStartsTheEntityOnce) {
    int reports = 0, afterInits = 0;
    Live(new HookedSystem({.entityReact = [&] { ++reports; }}));
    RunFrames(1);
    // The listener's own arrival has been reported by now, so the count starts afresh.
    reports = 0;
    const Ref injected = new ToldComponent;
    injected->afterInit = [&] { ++afterInits; };
    Entity& entity = Entity::Get("Enemy");
    // The injection with true adds to the entity in the middle of its own start, and must neither
    // start it a second time nor report it twice.
    entity.AddVoskSystem(new HookedSystem({.init = [&] { entity.Inject({injected}, {}, true); }}));
    entity.Init();
    RunFrames(1);
    EXPECT_EQ(afterInits, 1);
    EXPECT_EQ(reports, 1);
}

TEST_F(RobustnessTest, AListenerMayMoveAnEntityToAnotherWorld) {
    World& other = EntityManager::AddWorld();
    RunFrames(1);
    Entity &leaving = Live(), &ending = Live();
    // Ended before the frame in which it would be reported, it still counts twice among the
    // reports: once as come and once as ended.
    ending.Dispose();
    int reports = 0;
    Live(new HookedSystem({.entityReact = [&] {
        ++reports;
        // Takes an entity out of the world while the world is reporting its changes. The hook runs
        // at each report, so later calls ask for the world it is already in.
        leaving.SetWorld(other);
    }}));
    RunFrames(1);
    ASSERT_EQ(reports, 4);   // three came and one ended
    ExpectDistinctEmptySlots();
}

TEST_F(RobustnessTest, AnEntityStaysInItsWorldWhileASystemStartsOrEnds) {
    World& other = EntityManager::AddWorld();
    // Needed for the start case: GlobalStart then runs during the registration.
    world.GlobalUpdateSystem.Start();
    for (const bool isAddedLive : {false, true})
        for (const auto moment : {&Hooks::init, &Hooks::afterInit, &Hooks::start, &Hooks::dispose}) {
            Entity& entity = Entity::Get("Traveller");
            int tries = 0;
            Hooks hooks;
            // The pointer to member puts the same hook into a different moment in each round: four
            // moments, for a system added before and after Init(), make eight cases.
            hooks.*moment = [&] {
                ++tries;
                // Moving is refused while a system is between two states; once the hooks are over,
                // the same move succeeds below.
                EXPECT_THROW(entity.SetWorld(other), std::logic_error);
            };
            if (isAddedLive) entity.Init();
            entity.AddVoskSystem(new HookedSystem(hooks));
            entity.Init();
            entity.RemoveVoskSystem<HookedSystem>();
            EXPECT_EQ(tries, 1);

            entity.SetWorld(other);
            EXPECT_EQ(entity.World, &other);
            ExpectDistinctEmptySlots();
        }
}

TEST_F(RobustnessTest, TimersSkipAnEntityThatLostItsHolder) {
    Entity &entity = Live(new Systems::TimersGlobalSystem), &other = Live();
    entity.AddComponent<TimersHolderComponent>();
    auto& timers = other.AddComponent<TimersHolderComponent>();
    RunFrames(1);
    // Removed after a frame in which the system has seen it. The timer on the other entity has to
    // run out regardless.
    entity.RemoveComponent<TimersHolderComponent>();
    timers.AddTimer(1, 0.1f);
    RunFrames(1);
    EXPECT_FALSE(timers.IsContainsTimer(1));
}

foundation::Task<> TakeFlag(Awaiter<> raised, bool* flag, int* resumed) {
    // The pointers are copied into the coroutine, so what they point to must outlive the wait.
    // Lowering the flag at once makes the condition false before the second waiter has its turn.
    co_await raised;
    *flag = false;
    ++*resumed;
}

TEST_F(RobustnessTest, AllWaitersResumeThoughTheFirstResetsTheCondition) {
    EntityManager::OnThreadStartInvoke();
    bool flag = false;
    int resumed = 0;
    const auto raised = WaitUntil([&] { return flag; });
    const auto first = TakeFlag(raised, &flag, &resumed), second = TakeFlag(raised, &flag, &resumed);
    flag = true;
    RunFrames(1);
    // Both waited for the same condition when it came true, so both go on, although the first has
    // reset it.
    EXPECT_EQ(resumed, 2);
}

TEST_F(RobustnessTest, AGuidFindsOnlyItsOwnEntity) {
    // An empty GUID belongs to no entity, not even to a slot that is vacant.
    EXPECT_EQ(world.TryGetEntityByID({}), nullptr);
    Entity& ended = Live();
    const foundation::Guid guid = ended.GUID;
    ended.Dispose();
    RunFrames(2);
    Entity& next = world.GetEntityFromPool();
    ASSERT_EQ(&next, &ended);
    // The slot is in use again, but under a new GUID; the old one must not lead to the new user.
    EXPECT_EQ(world.TryGetEntityByID(guid), nullptr);
    EXPECT_EQ(world.TryGetEntityByID(next.GUID), &next);
}

TEST_F(RobustnessTest, AWorldThatEndsMayAddOthers) {
    std::vector<World*> added;
    Live(new HookedSystem({.dispose = [&] {
        // Worlds are made while the manager is ending the present ones. The pointers can still be
        // asked afterwards, and the new worlds have ended too.
        for (int i = 0; i < 5; ++i) added.push_back(&EntityManager::AddWorld());
    }}));
    manager.Dispose();
    ASSERT_EQ(added.size(), 5u);
    for (const World* const world : added) EXPECT_FALSE(world->IsAlive());
}

TEST_F(RobustnessTest, WhatDisposeHooksMakeAsTheManagerEndsIsDisposedOfWhileItIsThere) {
    World& other = EntityManager::AddWorld();
    Live().AddComponent<OnApplicationQuitTagComponent>();
    int disposals = 0;
    const auto makeAnother = [&] {
        // Made from a dispose hook while the worlds are ending, this entity must still be disposed
        // of, and before the component that marks the quitting is gone.
        Live(new HookedSystem({.dispose = [&] {
            ++disposals;
            EXPECT_TRUE(EntityManager::TryGetWorld<OnApplicationQuitTagComponent>()) << "hooks ask whether this is it";
        }}));
    };
    for (World* const each : {&world, &other})
        Entity::Get(*each, "Enemy").Init().AddVoskSystem(new HookedSystem({.dispose = makeAnother}));
    manager.Dispose();
    // Each of the two worlds had one entity whose end made another, so two of these ended.
    EXPECT_EQ(disposals, 2);
}

TEST_F(RobustnessTest, AWorldInitialisesWhatItsHooksQueueMeanwhile) {
    World& added = EntityManager::AddWorld();
    std::vector<Entity*> queued;
    // Declared ahead of its value because the function refers to itself.
    std::function<void()> queueAnother;
    const auto queue = [&](const std::function<void()>& init) {
        // The reference is to the entity, not to the element of the vector, so it holds while the
        // vector grows.
        Entity& entity = *queued.emplace_back(&Entity::Get(added, "Queued"));
        entity.AddVoskSystem(new HookedSystem({.init = init}));
        added.AddToInit(entity);
    };
    queueAnother = [&] {
        // Two are queued by hand and 18 more during Init(), up to 20. One of them fails, which
        // leaves 19 initialised and one log entry.
        if (queued.size() < 20) queue(queueAnother);
    };
    queue(Fail);
    queue(queueAnother);
    added.Init();
    EXPECT_TRUE(added.IsInited());
    EXPECT_EQ(log.entries.size(), 1u);
    EXPECT_EQ(std::ranges::count_if(queued, [](const Entity* entity) { return entity->IsInited; }), 19);
}

TEST_F(RobustnessTest, APredicateMayMakeEntities) {
    int asked = 0;
    EXPECT_EQ(world.GetEntity([&](const Entity&) {
        ++asked;
        // The search runs while new entities are made and the array grows.
        Entity::Get("Made");
        return false;
    }),
              nullptr);
    // It asks about the slots that were there when it began, not about those added meanwhile.
    EXPECT_EQ(asked, World::StartEntitiesCount);
    EXPECT_GT(world.Entities.size(), 32u);
}

TEST_F(RobustnessTest, OtherThreadsMayNotMakeEntitiesOrComponents) {
    // In a debug build the statement has to end the process with this message; with NDEBUG
    // defined, GoogleTest just runs it.
    EXPECT_DEBUG_DEATH(std::thread([] { Entity::Get("Enemy"); }).join(), "main thread");
    EXPECT_DEBUG_DEATH(std::thread([] { const Ref made = new HealthComponent; }).join(), "main thread");
}

// The sanitizers watch these.
TEST_F(RobustnessTest, OtherThreadsAddAndRemoveWorlds) {
    // Atomic, as the worker threads and the test's own thread share them.
    std::atomic<int> added = 0, removed = 0, over = 0;
    const auto count = [](std::atomic<int>& counter) { return [&](World&) { ++counter; }; };
    const auto first = EntityManager::OnNewWorldAdded.Subscribe(count(added));
    const auto last = EntityManager::WorldRemoved.Subscribe(count(removed));
    std::vector<std::thread> threads;
    for (int i = 0; i < 3; ++i)
        threads.emplace_back([&] {
            for (int j = 0; j < 30; ++j) {
                World& own = EntityManager::AddWorld();
                // Entities may be made on the main thread only, so the worker hands this work to
                // the world's update instead of doing it itself.
                own.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([&own] {
                    own.Init();
                    Entity::Get(own, "Scenery").AddVoskSystem(new HookedSystem);
                });
                std::this_thread::yield();
                EntityManager::RemoveWorld(own.Index());
            }
            // Tells the main thread when to stop; until then it keeps running frames while worlds
            // come and go.
            ++over;
        });
    while (over < 3) EntityManager::ForEachWorld([](World& each) { RunWholeFrame(each); });
    for (std::thread& thread : threads) thread.join();
    RunFrames(2);
    // Three threads add and remove 30 worlds each.
    EXPECT_EQ(added, 90);
    EXPECT_EQ(removed, 90);
    EXPECT_THAT(log.entries, testing::IsEmpty());
}

// Has no fixture, because the manager itself is made and destroyed 20 times while the threads go
// on asking for a world.
TEST(Threads, MayLookAndWaitWhileTheGameEnds) {
    std::atomic<bool> isOver = false;
    std::vector<std::thread> threads;
    for (int i = 0; i < 2; ++i)
        threads.emplace_back([&] {
            while (!isOver) {
                World* const world = EntityManager::GetWorld(0);
                // Between two games there is no world 0, and the thread simply asks again.
                if (!world) continue;
                EntityManager::TryGetEntityByID(foundation::Guid::New());
                auto done = world->GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([] {});
                try {
                    // Waits until the action has run in an update. If the world ends first, the
                    // promise is broken and get() throws, so the thread is not left waiting.
                    done.get();
                } catch (const std::future_error&) {   // the world has ended
                }
            }
        });
    for (int game = 0; game < 20; ++game) {
        const EntityManager manager;
        for (int frame = 0; frame < 5; ++frame) {
            Live().SetWorld(EntityManager::AddWorld());
            RunWholeFrame(EntityManager::Default());
        }
    }
    // Set after the last manager is gone, so the threads also look when there is no game at all.
    isOver = true;
    for (std::thread& thread : threads) thread.join();
}

// The thread sanitizer watches this one: the entity that was found goes with the other world.
TEST_F(RobustnessTest, AnotherThreadMayLookForAnEntityThatHasMovedAway) {
    Entity& entity = Live();
    const foundation::Guid former = entity.GUID;
    ASSERT_EQ(world.TryGetEntityByID(former), &entity);
    std::atomic<bool> hasGone = false;
    std::thread thread([&] {
        while (!hasGone.load(std::memory_order_relaxed)) std::this_thread::yield();
        EXPECT_EQ(world.TryGetEntityByID(former), nullptr);
    });
    // The former GUID now belongs to nobody, so the other thread's search must give null.
    entity.GenerateGuid();
    World& other = EntityManager::AddWorld();
    entity.SetWorld(other);
    EntityManager::RemoveWorld(other.Index());
    RunFrames(2);
    // Relaxed on purpose: the flag orders no other memory access, so it cannot hide a race between
    // the search and the removal from the sanitizer.
    hasGone.store(true, std::memory_order_relaxed);
    thread.join();
}

TEST_F(RobustnessTest, OtherThreadsAddWorldsQueueCommandsAndLookForEntities) {
    const Entity& known = Live();
    ASSERT_EQ(world.TryGetEntityByID(known.GUID), &known);
    std::atomic<bool> isOver = false;
    std::vector<std::thread> threads;
    threads.emplace_back([&] {
        for (int i = 0; i < 100; ++i) {
            World& added = EntityManager::AddWorld();
            // Initialising is left to the main thread, which runs the queued action in one of the
            // world's frames.
            added.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([&added] { added.Init(); });
        }
        isOver = true;
    });
    threads.emplace_back([&] {
        while (!isOver) CommandQueueManager::AddToQueue(Commands::HealCommand{1});
    });
    for (int i = 0; i < 2; ++i)
        threads.emplace_back([&] {
            while (!isOver) EXPECT_EQ(EntityManager::TryGetEntityByID(known.GUID), &known);
        });
    // Goes on until the worlds are made and at least 100 entities have come. Every second one ends
    // at once, so slots change hands while the threads search.
    for (int spawned = 0; !isOver || spawned < 100; ++spawned) {
        Entity& entity = Live();
        if (spawned % 2) entity.Dispose();
        EntityManager::ForEachWorld([](World& each) { RunWholeFrame(each); });
    }
    for (std::thread& thread : threads) thread.join();
    // The fixture's world has index 0, so the last of the hundred added has index 100.
    World& last = *EntityManager::GetWorld(100);
    // Its initialisation may have been queued after the loop's last frame, so one more is run
    // before it is checked.
    RunWholeFrame(last);
    EXPECT_TRUE(last.IsInited());
}

TEST_F(RobustnessTest, ThreadStartSkipsUninitialisedEntities) {
    const Ref waiting = new HookedSystem, live = new HookedSystem;
    // Added to an entity that is not initialised, so the thread start must pass it over.
    Entity::Get("Waiting").AddVoskSystem(waiting);
    Live(live);
    EntityManager::OnThreadStartInvoke();
    EXPECT_EQ(waiting->threadStarts, 0);
    EXPECT_EQ(live->threadStarts, 1);
}

TEST_F(RobustnessTest, InjectAddsToOrReplacesWhatAnEntityHolds) {
    const Ref system = new HookedSystem;
    Entity& entity = Entity::Get("Enemy");
    entity.Inject({new HealthComponent}, {system}, true);
    // With true as the last argument the injection adds, so the component from the first call
    // remains and the count is 2.
    entity.Inject({new LeaderComponent}, {}, true);
    RunFrames(1);
    EXPECT_EQ(entity.GetComponentsOfTypePooled<BaseComponent>().Count(), 2);
    EXPECT_EQ(EntityManager::TryGetWorldAndComponent<LeaderComponent>(),
              std::pair(&world, entity.GetComponent<LeaderComponent>()));

    // Without that argument it replaces: the system and both earlier components go, and the second
    // frame no longer updates the system.
    entity.Inject({new NPCTagComponent}, {});
    RunFrames(1);
    EXPECT_EQ(system->updates, 1);
    EXPECT_EQ(world.GetFilter<HealthComponent>().Count(), 0);
    EXPECT_EQ(&world.GetFilter<NPCTagComponent>()[0], &entity);
}

TEST_F(RobustnessTest, AReplacingInjectEndsTheFormerLifeFirst) {
    Entity& entity = Entity::Get("Enemy");
    int warnings = 0;
    // Adds 1 only if the component is still there when the warning comes. A total of 1 means one
    // warning, given before anything was taken away.
    const auto beforeDispose = [&] { warnings += entity.ContainsMask<HealthComponent>(); };
    entity.Inject({new HealthComponent}, {new HookedSystem({.beforeDispose = beforeDispose})}, true);
    entity.Pause();

    const Ref next = new HookedSystem;
    entity.Inject({}, {next});
    RunFrames(1);
    EXPECT_EQ(warnings, 1);
    // The pause belonged to the former life, so the new system is updated in the next frame.
    EXPECT_FALSE(entity.IsPaused);
    EXPECT_EQ(next->updates, 1);
}

TEST_F(RobustnessTest, AnAbortedJobReportsItsCompletionOnce) {
    // The entity never gets the component waited for, so the job is still running when it is
    // aborted.
    const auto run = RunJob(WaitFor<NPCTagComponent>{&Live()});
    std::vector<bool> reports;
    const auto subscription =
        run->OnComplete.Subscribe([&](const auto& result) { reports.push_back(result.IsAborted); });
    RunFrames(1);
    run->AbortOperation();
    // The second frame shows that the completion is not reported again.
    RunFrames(2);
    EXPECT_EQ(reports, std::vector{true});
}

}   // namespace
