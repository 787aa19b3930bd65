// The core against plain virtual calls, in turns within one run: "times" is how many times as long it takes.
#include "bench/Core/Plain.h"
#include "bench/Core/Types.h"
#include "foundation/Random.h"
#include "framework/core/EntityManager.h"
#include "framework/core/FastEntity.h"
#include "framework/core/Injected.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <utility>

using namespace VOSKFramework::Core;
using namespace Components;

namespace {

// Runs the baseline and the core back to back in each iteration, so that a change in the machine's
// speed tends to affect both. Both callables must do a matching amount of work, as their times are
// divided by each other.
template <class Core, class Baseline> void Compare(benchmark::State& state, Core core, Baseline baseline) {
    using Clock = std::chrono::steady_clock;
    std::vector<double> times;
    for (auto _ : state) {
        const auto start = Clock::now();
        baseline();
        const auto middle = Clock::now();
        core();
        const auto end = Clock::now();
        const std::chrono::duration<double> ofCore = end - middle, ofBaseline = middle - start;
        // Only the core's time is reported as the iteration's time. This needs UseManualTime,
        // which MEASURE sets.
        state.SetIterationTime(ofCore.count());
        // If the core takes 30 microseconds and the baseline 10, the ratio is 3.
        times.push_back(ofCore / ofBaseline);
    }
    // The median keeps a few disturbed iterations from shifting the result. A partial sort
    // suffices, since only the middle element is read; of four ratios it is the third smallest.
    std::ranges::nth_element(times, times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2));
    state.counters["times"] = times[times.size() / 2];
}

// Each object is allocated separately, so a walk over them follows pointers.
std::vector<std::unique_ptr<Plain>> PlainObjects(int count) {
    std::vector<std::unique_ptr<Plain>> objects;
    for (int i = 0; i < count; ++i) objects.push_back(MakePlain());
    return objects;
}

// The baseline's unit of work: one virtual call per object, each adding 1, just as a reactor adds
// the command's Number.
void CallAll(const std::vector<std::unique_ptr<Plain>>& objects) {
    for (const auto& object : objects) object->Call(1);
}

// ---- commands ---------------------------------------------------------------------------------------

struct AddCommand {
    int Number = 1;
};

// Kind does nothing but make distinct types, so that one entity can be given a hundred different
// reactor systems. Each reacts to the command both when sent to its entity and when sent globally.
template <int Kind>
class Reactor final
    : public SystemOf<Reactor<Kind>, BaseSystem, IReactCommand<AddCommand>, IReactGlobalCommand<AddCommand>> {
public:
    void CommandReact(const AddCommand& command) override { sum += command.Number; }
    void CommandGlobalReact(const AddCommand& command) override { sum += command.Number; }
    int sum = 0;
};

// Expands to one AddVoskSystem call per number in the sequence: 0, 1, 2 adds Reactor<0>,
// Reactor<1> and Reactor<2>.
template <int... Kinds> void AddReactors(Entity& entity, std::integer_sequence<int, Kinds...>) {
    (entity.AddVoskSystem(new Reactor<Kinds>), ...);
}

// One command to each of 1000 entities against 1000 virtual calls.
void LocalCommandToOneReactor(benchmark::State& state) {
    EntityManager manager;
    std::vector<Entity*> entities;
    for (int i = 0; i < 1000; ++i) {
        entities.push_back(&Entity::Get("Enemy"));
        entities.back()->AddVoskSystem(new Reactor<0>);
        entities.back()->Init();
    }
    const auto objects = PlainObjects(1000);
    Compare(
        state,
        [&] {
            for (Entity* const entity : entities) entity->Command(AddCommand{});
        },
        [&] { CallAll(objects); });
}

// A single listener gets 1000 commands in a row, so the cost of sending dominates, not the number
// of reactors.
void GlobalCommandToOneReactor(benchmark::State& state) {
    EntityManager manager;
    Entity& entity = Entity::Get("Manager");
    entity.AddVoskSystem(new Reactor<0>);
    entity.Init();
    const auto objects = PlainObjects(1000);
    Compare(
        state,
        [&] {
            for (int i = 0; i < 1000; ++i) EntityManager::Default().Command(AddCommand{});
        },
        [&] { CallAll(objects); });
}

// Here one entity holds all the reactors. Ten commands to 100 reactors make 1000 reactions,
// matched by ten passes over 100 objects.
void LocalCommandTo100Reactors(benchmark::State& state) {
    EntityManager manager;
    Entity& entity = Entity::Get("Enemy");
    AddReactors(entity, std::make_integer_sequence<int, 100>());
    entity.Init();
    const auto objects = PlainObjects(100);
    Compare(
        state,
        [&] {
            for (int i = 0; i < 10; ++i) entity.Command(AddCommand{});
        },
        [&] {
            for (int i = 0; i < 10; ++i) CallAll(objects);
        });
}

// The same 1000 reactions as in the local case, but spread over 100 entities. One kind of reactor
// is enough, since each entity holds just one.
void GlobalCommandTo100Reactors(benchmark::State& state) {
    EntityManager manager;
    for (int i = 0; i < 100; ++i) {
        Entity& entity = Entity::Get("Enemy");
        entity.AddVoskSystem(new Reactor<0>);
        entity.Init();
    }
    const auto objects = PlainObjects(100);
    Compare(
        state,
        [&] {
            for (int i = 0; i < 10; ++i) EntityManager::Default().Command(AddCommand{});
        },
        [&] {
            for (int i = 0; i < 10; ++i) CallAll(objects);
        });
}

// ---- filters ----------------------------------------------------------------------------------------

void WalkAFilter(benchmark::State& state, bool isShuffled) {
    // The manager is declared first and so destroyed last, after the other locals of this
    // function.
    EntityManager manager;
    World& world = EntityManager::Default();
    // The filter asks for three components, so an entity can match only once the last of them, the
    // tag, has been added. That makes the order of the tags decide the order of the walk.
    EntitiesFilter& filter = world.GetFilter<PositionComponent, SpeedComponent, EnemyTagComponent>();
    std::vector<Entity*> entities;
    for (int i = 0; i < 10000; ++i) {
        entities.push_back(&Entity::Get("Enemy").Init());
        entities.back()->AddComponent<PositionComponent>();
        entities.back()->AddComponent<SpeedComponent>();
    }
    // Sorted by index first, so the unshuffled case visits entities in slot order, whatever order
    // they were created in.
    std::ranges::sort(entities, {}, &Entity::Index);
    if (isShuffled) std::ranges::shuffle(entities, foundation::Random::Generator());
    world.EndFrame();
    for (Entity* const entity : entities) entity->AddComponent<EnemyTagComponent>();   // the filter keeps this order
    world.EndFrame();

    const auto objects = PlainObjects(10000);
    Compare(
        state,
        [&] {
            for (Entity& entity : filter)
                entity.GetComponent<PositionComponent>()->X += entity.GetComponent<SpeedComponent>()->X;
        },
        [&] { CallAll(objects); });
    // Guards the result: a filter that held fewer or more entities than the baseline has objects
    // would make the ratio wrong.
    if (filter.Count() != 10000) std::abort();
}
void WalkAFilterInSlotOrder(benchmark::State& state) { WalkAFilter(state, false); }
void WalkAShuffledFilter(benchmark::State& state) { WalkAFilter(state, true); }

struct FastPosition : IFastComponent {
    float X = 0;
};
struct FastSpeed : IFastComponent {
    float X = 1;
};

// The same sum over 10000 entities as WalkAFilter, but with the fast world's components, which
// GetComponent returns by reference instead of by pointer.
void WalkFastEntities(benchmark::State& state) {
    EntityManager manager;
    World& world = EntityManager::Default();
    FastEntitiesFilter& filter = world.FastWorld().GetFastFilter().With<FastPosition>().With<FastSpeed>();
    for (int i = 0; i < 10000; ++i) {
        const FastEntity entity = FastEntity::Get(world);
        entity.AddComponent<FastPosition>();
        entity.AddComponent<FastSpeed>();
    }
    world.EndFrame();

    const auto objects = PlainObjects(10000);
    Compare(
        state,
        [&] {
            for (const FastEntity entity : filter)
                entity.GetComponent<FastPosition>().X += entity.GetComponent<FastSpeed>().X;
        },
        [&] { CallAll(objects); });
    if (filter.Count() != 10000) std::abort();
}

// ---- life ---------------------------------------------------------------------------------------------

class MoveSystem final : public SystemOf<MoveSystem, BaseSystem, IUpdatable, IReactCommand<AddCommand>> {
public:
    void UpdateLocal() override {}
    void CommandReact(const AddCommand&) override {}

private:
    // The two systems declare the components they need, so that binding these is part of the
    // measured life. Their reactions are empty because no command is sent.
    Required<PositionComponent> position{this};
    Required<SpeedComponent> speed{this};
};
class DeathSystem final : public SystemOf<DeathSystem, BaseSystem, IReactCommand<AddCommand>> {
public:
    void CommandReact(const AddCommand&) override {}

private:
    Required<HealthComponent> health{this};
};

// Measures creation and disposal instead of use: 100 entities, each with five components and two
// systems, live and die one after another.
void LifeOfAnEntity(benchmark::State& state) {
    EntityManager manager;
    World& world = EntityManager::Default();
    Compare(
        state,
        [&] {
            world.GlobalUpdateSystem.Update();   // takes up the updatables that have come and gone
            for (int i = 0; i < 100; ++i) {
                Entity& entity = Entity::Get(world, "Enemy");
                entity.AddComponent<PositionComponent>();
                entity.AddComponent<SpeedComponent>();
                entity.AddComponent<HealthComponent>();
                entity.AddComponent<EnemyTagComponent>();
                entity.AddComponent<TargetComponent>();
                entity.AddVoskSystem(new MoveSystem);
                entity.AddVoskSystem(new DeathSystem);
                entity.Init();
                entity.Dispose();
                // Frames are ended inside the timed part, so the work the world does at the end of
                // a frame counts towards the entity's life.
                world.EndFrame();
                world.EndFrame();
            }
        },
        [&] {
            for (int i = 0; i < 100; ++i) {
                // One plain object stands for each of the five components; the two systems have no
                // counterpart. The objects are freed at the end of every pass.
                std::unique_ptr<Plain> five[5];
                for (auto& one : five) one = MakePlain();
                // Keeps the compiler from dropping allocations whose results are not used
                // otherwise.
                benchmark::DoNotOptimize(five);
            }
        });
}

}   // namespace

// Without UseManualTime the library would report the whole iteration, baseline included.
#define MEASURE(name) BENCHMARK(name)->UseManualTime()->Unit(benchmark::kMicrosecond)
MEASURE(LocalCommandToOneReactor);
MEASURE(GlobalCommandToOneReactor);
MEASURE(LocalCommandTo100Reactors);
MEASURE(GlobalCommandTo100Reactors);
MEASURE(WalkAFilterInSlotOrder);
MEASURE(WalkAShuffledFilter);
MEASURE(WalkFastEntities);
MEASURE(LifeOfAnEntity);
