/*
 * Drives a whole world frame by frame and reads what happened from the shared journal, to which
 * hooks, callbacks and coroutines append words, so that one comparison checks both order and
 * number. The first tests cover the order of the update passes, changes in the middle of a pass
 * and hooks that throw. The later ones cover work that ends after some frames: jobs, actions from
 * other threads, delayed commands, timers and awaiters. The coroutines are lambdas called on the
 * spot, and they take what they need as parameters, because captures would die with the lambda
 * while the coroutine is still suspended.
 */
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/async/Awaiters.h"
#include "framework/core/async/Jobs.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/core/helpers/StateMachine.h"
#include "framework/core/systems/TimersGlobalSystem.h"
#include "framework/core/systems/WaitingCommandsSystems.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

#include <stdexcept>
#include <thread>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Commands;
using foundation::Ref;
using foundation::Task;

namespace {

struct UpdatesTest : testing::Test {
    UpdatesTest() {
        // The journal outlives a test, so it has to be emptied. Restarting the clock makes frame
        // numbers such as the one in "done2" independent of the tests that ran before.
        journal.clear();
        foundation::Clock::Restart();
    }

    // The order of these members matters: the world is looked up only after the manager has been
    // built, and the waits are destroyed after the manager.
    foundation::Waits waits;
    EntityManager manager;
    World& world = EntityManager::Default();
};

class EverywhereSystem final
    : public SystemOf<EverywhereSystem, BaseSystem, IPriorityUpdatable, IUpdatable, IUpdatableDelta,
                      IPriorityLateUpdatable, ILateUpdatable, IFixedUpdatable, IGlobalStart, ILateStart> {
public:
    int Priority() const override { return 0; }
    void PriorityUpdateLocal() override { journal += "priority "; }
    void UpdateLocal() override { journal += "update "; }
    // A frame lasts a quarter of a second in these tests, which a float holds exactly, so the
    // comparison needs no tolerance. Another step would show as "?".
    void UpdateLocalDelta(float seconds) override { journal += seconds == 0.25f ? "delta " : "?"; }
    void PriorityLateUpdateLocal() override { journal += "prioritylate "; }
    void UpdateLateLocal() override { journal += "late "; }
    void FixedUpdateLocal() override { journal += "fixed "; }
    void GlobalStart() override { journal += "start "; }
    void LateStart() override { journal += "latestart "; }
};

TEST_F(UpdatesTest, RunInFrameOrderWhileTheOwnerLives) {
    Entity& early = Live(new EverywhereSystem);
    // Gone before the start, so it must add no word: each one in the journal below comes from the
    // first entity.
    Live(new EverywhereSystem).Dispose();
    world.GlobalUpdateSystem.Start();
    world.GlobalUpdateSystem.LateStart();
    RunWholeFrame(world);
    // A whole frame leaves out the fixed pass, as the later expectations without "fixed" show, so
    // it is called by hand.
    world.GlobalUpdateSystem.FixedUpdate();
    EXPECT_EQ(journal, "start latestart priority update delta prioritylate late fixed ");

    journal.clear();
    early.Pause();
    RunWholeFrame(world);
    early.UnPause();
    EXPECT_EQ(journal, "");
    early.Dispose();
    Live(new EverywhereSystem);   // starts at once: the world has
    RunWholeFrame(world);
    EXPECT_EQ(journal, "start latestart priority update delta prioritylate late ");

    // Physics did not run meanwhile: whoever is in the slot of an entity that has gone is not taken for it.
    RunWholeFrame(world);
    journal.clear();
    // Takes entities until one lands at the address that the disposed one had. An old registration
    // matched by address alone would then look alive again, and "fixed " would appear twice.
    while (&Entity::Get("Next") != &early) {
    }
    world.GlobalUpdateSystem.FixedUpdate();
    EXPECT_EQ(journal, "fixed ");
}

template <int priority>
class OrderedSystem final : public SystemOf<OrderedSystem<priority>, BaseSystem, IPriorityUpdatable> {
public:
    int Priority() const override { return priority; }
    void PriorityUpdateLocal() override { journal += std::to_string(priority) + " "; }
};

TEST_F(UpdatesTest, RunLowPrioritiesFirstAndEqualOnesInOrder) {
    struct Unbound : IPriorityUpdatable {
        int Priority() const override { return -9; }
        void PriorityUpdateLocal() override { journal += "unbound "; }
    } unbound;
    // Registered without an owner. In spite of its priority of -9 it comes behind the systems that
    // have one, in each of the three frames.
    world.GlobalUpdateSystem.Register(static_cast<IPriorityUpdatable&>(unbound), nullptr, true);
    Live(new OrderedSystem<5>);
    Entity& middle = Live(new OrderedSystem<-1>);
    RunWholeFrame(world);
    // Registered last, yet from the next frame on it runs between -1 and 5.
    Live(new OrderedSystem<0>);
    RunWholeFrame(world);
    middle.Dispose();
    RunWholeFrame(world);
    EXPECT_EQ(journal,
              "-1 5 unbound "
              "-1 0 5 unbound "
              "0 5 unbound ");
}

class SpawningSystem final : public SystemOf<SpawningSystem, BaseSystem, IUpdatable> {
public:
    // The journal's length serves as the state. In frame 1 the first call makes "u" and adds a
    // child, which has to wait. In frame 2 both run, and the one that completes "uuu" removes
    // itself. In frame 3 the remaining one makes "uuuu".
    void UpdateLocal() override {
        journal += "u";
        if (journal == "u") Entity::Get("Child").Init().AddVoskSystem(new SpawningSystem);
        if (journal == "uuu") Owner->RemoveVoskSystem(*this);
    }
};

TEST_F(UpdatesTest, AChangeDuringAPassShowsInTheNextFrame) {
    Live(new SpawningSystem);
    for (const char* expected : {"u", "uuu", "uuuu"}) {
        RunWholeFrame(world);
        EXPECT_EQ(journal, expected);
    }
}

TEST_F(UpdatesTest, WhoeverIsTakenOutDuringAPassIsNotCalledAnyMore) {
    struct Remover final : IUpdatable {
        void UpdateLocal() override { remove(); }
        std::function<void()> remove;
    } remover;
    Entity& first = Live();
    // Registered before the system and the machine exist, so that its turn comes first and they
    // are taken out while still waiting for theirs.
    world.GlobalUpdateSystem.Register<IUpdatable>(remover, &first, true);
    // The Ref lets the test read the counter after the entity has given up the system.
    const Ref system = new Systems::HealthSystem;
    Entity& second = Live(system);
    auto machine = std::make_unique<StateMachine>(second);
    // This runs in both frames. The second time the system is already out and the pointer already
    // empty, which must do no harm.
    remover.remove = [&] {
        second.RemoveVoskSystem(*system);
        machine.reset();
    };
    for (int i = 0; i < 2; ++i) RunWholeFrame(world);
    EXPECT_EQ(system->updates, 0);
}

// Throws in every hook that it has.
class FaultySystem final : public SystemOf<FaultySystem, BaseSystem, IGlobalStart, ILateStart, IPriorityUpdatable,
                                           IUpdatable, IUpdatableDelta, ILateUpdatable, IPreFinishUpdatable> {
public:
    int Priority() const override { return 0; }
    void GlobalStart() override { Fail(); }
    void LateStart() override { Fail(); }
    void PriorityUpdateLocal() override { Fail(); }
    void UpdateLocal() override { Fail(); }
    void UpdateLocalDelta(float) override { Fail(); }
    void UpdateLateLocal() override { Fail(); }
    void PreFinishUpdate() override { Fail(); }

private:
    // All hooks fail with the same message, and the log counts below rest on that: GlobalStart and
    // LateStart both throw, yet leave a single entry.
    static void Fail() { throw std::runtime_error("no view"); }
};

TEST_F(UpdatesTest, AHookThatThrowsSilencesNoOther) {
    foundation::Log::Capture log;
    const auto add = [](const char* container) {
        Entity& laser = Entity::Get("Laser");
        // The two entities share the name "Laser", so the container is what tells them apart in
        // the log, and the second one gets an entry of its own.
        laser.AddComponent<ActorContainerID>().ID = container;
        // Added before the healthy system, so that a throw which ended the pass would swallow the
        // words of the one behind it.
        laser.AddVoskSystem(new FaultySystem);
        laser.AddVoskSystem(new EverywhereSystem);
        return &laser.Init();
    };
    add("Early");
    world.GlobalUpdateSystem.Start();
    world.GlobalUpdateSystem.LateStart();
    EXPECT_EQ(journal, "start latestart ");
    EXPECT_EQ(log.entries.size(), 1u) << "the same fault of one entity is logged once";
    EXPECT_EQ(log.entries[0].object, "Laser (container Early)");

    add("Late");   // the world has started
    EXPECT_EQ(journal, "start latestart start latestart ");
    journal.clear();
    RunWholeFrame(world);
    EXPECT_EQ(journal,
              "priority priority update update delta delta "
              "prioritylate prioritylate late late ");
    EXPECT_EQ(log.entries.size(), 2u);
}

// ---- jobs and callbacks -----------------------------------------------------------------------------------

struct WaitJob {
    float RemainingTime;
    void Run() { RemainingTime -= foundation::Clock::DeltaTime(); }
    // Zero counts as complete, so WaitJob{0} needs no step at all.
    bool IsComplete() const { return RemainingTime <= 0; }
};

TEST_F(UpdatesTest, AJobIsSteppedEachFrameAndResumesItsWaiters) {
    const auto run = RunJob(WaitJob{0.5f}, world);
    // At a quarter of a second per frame this would take 400 frames. It can end within the five
    // below only by being aborted.
    const auto aborted = RunJob(WaitJob{100});
    const JobAlive<WaitJob> link{run};
    EXPECT_TRUE(link.IsAlive());
    [](Ref<VOSKJobRun<WaitJob>> run, Ref<VOSKJobRun<WaitJob>> aborted, World* world) -> Task<> {
        // The job goes from 0.5 to 0.25 in the first frame and to 0 in the second, hence "done2".
        // The two waits that follow end in that same frame and add no further one.
        EXPECT_FALSE((co_await run).IsAborted);
        journal += "done" + std::to_string(foundation::Clock::Frame());
        co_await RunJob(WaitJob{0}, *world);
        journal += " at once " + std::to_string(foundation::Clock::Frame());
        aborted->AbortOperation();
        EXPECT_TRUE((co_await aborted).IsAborted);
        journal += " aborted" + std::to_string(foundation::Clock::Frame());
    }(run, aborted, &world)
                                                                                            .Forget();
    for (int i = 0; i < 5; ++i) RunWholeFrame(world);
    EXPECT_EQ(journal, "done2 at once 2 aborted2");
    EXPECT_TRUE(run->IsFinished());
    // A link that was never given a job counts as not alive, just like one whose job has finished.
    EXPECT_FALSE(link.IsAlive() || JobAlive<WaitJob>().IsAlive());
}

TEST_F(UpdatesTest, AJobsExceptionReachesItsWaitersOrTheLog) {
    struct FaultyJob {
        void Run() { throw std::runtime_error("no such window"); }
        // Never complete, so only the exception can end this job.
        bool IsComplete() const { return false; }
    };
    foundation::Log::Capture log;
    // Nobody awaits this one, so its exception goes to the log and makes the single entry expected
    // at the end. The same fault in the awaited job below is thrown into the coroutine instead.
    RunJob(FaultyJob(), world);
    [](World* world) -> Task<> {
        try {
            co_await RunJob(FaultyJob(), *world);
        } catch (const std::runtime_error&) {
            journal += "caught ";
        }
        Entity& entity = Entity::Get("Window");
        entity.AddComponent<ItemTagComponent>();
        // The job starts while the component is still there. The death of the whole entity must
        // count as its removal, or the coroutine would never get to "gone".
        const auto wait = RunJob(WaitRemove<ItemTagComponent>{&entity}, *world);
        entity.Dispose();
        co_await wait;
        journal += "gone";
    }(&world)
                            .Forget();
    for (int i = 0; i < 3; ++i) RunWholeFrame(world);
    EXPECT_EQ(journal, "caught gone");
    EXPECT_EQ(log.entries.size(), 1u);
}

TEST_F(UpdatesTest, OtherThreadsHandActionsToTheMainOne) {
    const foundation::Log::Capture log;
    std::future<void> good, bad;
    std::thread([&] {
        good = world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([] { journal += "action"; });
        bad = world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([] { throw std::runtime_error("fault"); });
        // The result is dropped, so there is no future to carry the exception and it has to show
        // up in the log.
        world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([] { throw std::runtime_error("nobody waits"); });
    }).join();
    EXPECT_EQ(journal, "");
    RunWholeFrame(world);
    // The frame has already run the actions, so neither get can block the thread that would have
    // to run them.
    good.get();
    EXPECT_THROW(bad.get(), std::runtime_error);
    EXPECT_EQ(journal, "action");
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "nobody waits"));
}

TEST_F(UpdatesTest, ATaskOfTheMainThreadAwaitsAnAction) {
    const foundation::Log::Capture log;
    [](World* world) -> Task<> {
        ExecuteInUpdate& actions = world->GlobalUpdateSystem.ExecuteInUpdate();
        co_await actions.ExecuteAction([] { journal += "action "; });
        try {
            co_await actions.ExecuteAction([] { throw std::runtime_error("fault"); });
        } catch (const std::runtime_error& error) {
            journal += error.what();
        }
    }(&world)
                            .Forget();
    EXPECT_EQ(journal, "");
    // The second action can be handed over only after the first has run and the coroutine has gone
    // on, so each of the two takes a round of its own.
    for (int i = 0; i < 2; ++i) {
        RunWholeFrame(world);
        waits.Tick();
    }
    EXPECT_EQ(journal, "action fault");
}

TEST_F(UpdatesTest, CallsBackAfterSomeSeconds) {
    Entity& waiter = Entity::Get("Waiter").Init();
    Entity& gone = Entity::Get("Gone").Init();
    // The callback has to cope with a null entity. Of the four commands below that wait half a
    // second, just two leave a word: one "Waiter" and one "nobody".
    const auto name = [](const Entity* entity) { journal += (entity ? entity->ID : "nobody") + " "; };
    world.Command(WaitAndEntityCallbackCommand{0.5f, name, true, &waiter});
    world.Command(WaitAndEntityCallbackCommand{0.5f, name, true, &gone});
    world.Command(WaitAndEntityCallbackCommand{0.5f, name, false, &waiter});
    world.Command(WaitAndEntityCallbackCommand{0.5f, name, true});
    // With no time to wait, this runs in the first frame. The command that it gives from inside
    // its callback is not run in the same pass but in the second frame, behind those whose half
    // second ends there.
    world.Command(WaitAndCallbackCommand{0, [&] {
                                             journal += "now ";
                                             world.Command(WaitAndCallbackCommand{0, [] { journal += "next "; }});
                                         }});
    const WaitAndCallbackCommand faulty{0.75f, [] { throw std::runtime_error("fault"); }};
    // Its 0.75 seconds end in the third frame, the first of the two that the log captures. If it
    // stayed in the list after its throw, the fourth frame would add a second entry.
    WaitingCommand(faulty).NowYourTime(0);
    gone.Dispose();
    RunWholeFrame(world);
    EXPECT_EQ(journal, "now ");
    RunWholeFrame(world);
    EXPECT_EQ(journal, "now Waiter nobody next ");
    // Due in the same frame in which the faulty callback throws, and it must run all the same.
    world.Command(WaitAndCallbackCommand{0, [] { journal += "behind "; }});
    const foundation::Log::Capture log;
    for (int i = 0; i < 2; ++i) RunWholeFrame(world);
    EXPECT_EQ(journal, "now Waiter nobody next behind ");
    EXPECT_EQ(log.entries.size(), 1u) << "what has failed is not called again";
}

TEST_F(UpdatesTest, CountsTimersDownToZeroInclusive) {
    Entity& entity = Live(new Systems::TimersGlobalSystem);
    auto& timers = entity.AddComponent<TimersHolderComponent>();
    timers.AddTimer(1, 0.5f);
    timers.AddTimer(2, 0);
    world.EndFrame();
    for (const bool isThere : {true, true, false}) {
        RunWholeFrame(world);
        // Timer 1 goes from 0.5 to 0.25 and then to 0, where it still counts as there; the third
        // frame takes it below zero and it is gone. Timer 2 starts at 0 and so does not survive
        // the first.
        EXPECT_EQ(timers.IsContainsTimer(1), isThere);
        EXPECT_FALSE(timers.IsContainsTimer(2));
    }
}

// ---- awaiters -----------------------------------------------------------------------------------------------

TEST_F(UpdatesTest, AnAwaiterResumesOnTheThreadThatCreatedIt) {
    std::thread([] { EXPECT_THROW(Awaiter<>(), std::logic_error) << "that thread looks at none"; }).join();
    // Has to come before this thread creates its awaiters: the thread above has made no such call
    // and gets an exception.
    EntityManager::OnThreadStartInvoke();
    const Awaiter<int> answer;
    const Awaiter<> fault;
    // An hour in milliseconds. The wait for half a second further down begins under this clock,
    // before the clock is set back.
    foundation::Clock::SimulateWallClock({3'600'000});
    // The coroutine gets copies, while the test completes its own objects: copies of an awaiter
    // stand for the same result.
    [](Awaiter<int> answer, Awaiter<> fault) -> Task<> {
        journal += std::to_string(co_await answer);
        try {
            co_await fault;
        } catch (const std::runtime_error&) {
            journal += " fault";
        }
        co_await WaitForSeconds(0.5f);
        journal += " later";
    }(answer, fault)
                                                    .Forget();

    // The other thread has finished completing it, yet the journal is still empty: the coroutine
    // goes on only in this thread's next frame.
    std::thread([&] { answer.Complete(42); }).join();
    EXPECT_EQ(journal, "");
    RunWholeFrame(world);
    EXPECT_EQ(journal, "42");
    fault.ThrowException(std::make_exception_ptr(std::runtime_error("fault")));
    RunWholeFrame(world);
    foundation::Clock::SimulateWallClock({0});   // it was an hour fast; the wait begins anew
    // The first frame meets the clock that was set back, and the next two make up the half second.
    // A deadline kept from the old clock would be an hour away.
    for (const char* expected : {"42 fault", "42 fault", "42 fault later"}) {
        RunWholeFrame(world);
        EXPECT_EQ(journal, expected);
    }
    // The simulated clock is a global setting and would otherwise stay in force for later tests.
    foundation::Clock::UseRealWallClock();
}

}   // namespace
