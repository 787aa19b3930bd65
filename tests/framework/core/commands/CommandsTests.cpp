/*
 * Sends commands to one entity, to a world or to all worlds and reads the order of the listeners
 * from the shared journal, to which each reacting system adds its mark. Listeners come, go, throw
 * or send again in the middle of a delivery, and the journal shows who still heard what. The later
 * tests cover news about components, which has to be sent explicitly, and requests, which have one
 * provider per world.
 */
#include "framework/core/EntityManager.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

#include <functional>
#include <stdexcept>

using namespace VOSKFramework::Core;
using namespace Components;
using foundation::Ref;

namespace {

struct CallCommand {
    // The default does nothing, so CallCommand{} merely leaves the names of its listeners in the
    // journal.
    std::function<void(char reactor)> OnCall = [](char) {};
};

// Four types, so that one entity can hold them all.
template <char name>
class ReactorSystem final
    : public SystemOf<ReactorSystem<name>, BaseSystem, IReactCommand<CallCommand>, IReactGlobalCommand<CallCommand>> {
public:
    void CommandReact(const CallCommand& command) override { React(command); }
    void CommandGlobalReact(const CallCommand& command) override { React(command); }

private:
    void React(const CallCommand& command) {
        // The name is written before OnCall runs, so a listener that throws still appears in the
        // journal.
        journal += name;
        command.OnCall(name);
    }
};

struct CommandsTest : testing::Test {
    CommandsTest() {
        // The journal outlives a single test, so what an earlier one wrote must go first.
        journal.clear();
        entity.AddVoskSystem(new ReactorSystem<'A'>);
        entity.AddVoskSystem(new ReactorSystem<'B'>);
        entity.AddVoskSystem(new ReactorSystem<'C'>);
        entity.AddVoskSystem(new ReactorSystem<'D'>);
        entity.Init();
    }

    // The manager must stay the first member, since the world and the entity below are obtained
    // from it. It makes two worlds, which the tests reach by the indexes 0 and 1.
    EntityManager manager{2};
    World& world = EntityManager::Default();
    Entity& entity = Entity::Get("Listener");
};

TEST_F(CommandsTest, EachRemainingListenerHearsExactlyOnce) {
    const auto change = [&](char reactor) {
        if (reactor != 'B') return;
        entity.RemoveVoskSystem<ReactorSystem<'A'>>();
        entity.RemoveVoskSystem<ReactorSystem<'B'>>();
        entity.RemoveVoskSystem<ReactorSystem<'C'>>();
        entity.AddVoskSystem(new ReactorSystem<'A'>);
    };
    // While B reacts, C is removed before its turn and doesn't hear, and the new A joins too late
    // for this command. That gives "ABD"; the next command finds D and then A.
    entity.Command(CallCommand{change});
    entity.Command(CallCommand{});
    EXPECT_EQ(journal,
              "ABD"
              "DA");

    journal.clear();
    // D hears first, adds C and sends a second command from inside its reaction. That one runs to
    // its end through D, A and C before the outer delivery goes on to A. C joined during the outer
    // delivery and isn't given that command.
    world.Command(CallCommand{[&](char reactor) {
        if (reactor == 'D') entity.AddVoskSystem(new ReactorSystem<'C'>);
        if (reactor == 'D') world.Command(CallCommand{});
    }});
    EXPECT_EQ(journal,
              "D"
              "DAC"
              "A");
}

TEST_F(CommandsTest, AThrowingListenerStopsNeitherTheOthersNorTheSender) {
    const auto fail = [](char reactor) {
        if (reactor == 'B') throw std::runtime_error("fault");
    };
    foundation::Log::Capture log;
    entity.Command(CallCommand{fail});
    // B throws in this delivery as well, but the log still holds a single entry, and C and D are
    // served both times.
    world.Command(CallCommand{fail});
    EXPECT_EQ(log.entries.size(), 1u) << "the same fault of one entity is logged once";
    entity.RemoveVoskSystem<ReactorSystem<'A'>>();
    entity.Command(CallCommand{});
    EXPECT_EQ(journal,
              "ABCD"
              "ABCD"
              "BCD");
}

TEST_F(CommandsTest, ReachTheirEntityOrTheirWorlds) {
    Entity& other = Entity::Get(*EntityManager::GetWorld(1), "Other");
    other.AddVoskSystem(new ReactorSystem<'O'>);
    other.Init();
    entity.RemoveVoskSystem<ReactorSystem<'C'>>();
    entity.RemoveVoskSystem<ReactorSystem<'D'>>();

    // 2, 7 and -2 name no world, and commands sent there are dropped without an error.
    for (const int index : {0, 1, 2, 7, -2}) EntityManager::Command(CallCommand{}, index);
    EXPECT_EQ(journal,
              "AB"
              "O");
    EntityManager::Command(CallCommand{}, EntityManager::AllWorld);
    EXPECT_EQ(journal,
              "AB"
              "O"
              "ABO");

    journal.clear();
    // A paused entity hears neither its own commands nor those of its world.
    entity.Pause();
    entity.Command(CallCommand{});
    world.Command(CallCommand{});
    EXPECT_EQ(journal, "");
    entity.UnPause();
    entity.Dispose();
    entity.Command(CallCommand{});
    // The disposed entity still gives access to its world, but its systems no longer listen there.
    // Only O in the other world answers.
    entity.World->Command(CallCommand{});
    other.World->Command(CallCommand{});
    EXPECT_EQ(journal, "O");
}

// ---- what is told of components -----------------------------------------------------------------------

class MedicSystem final
    : public SystemOf<MedicSystem, BaseSystem, IReactCommand<AddComponentReactLocalCommand<HealthComponent>>,
                      IReactGlobalCommand<RemoveComponentReactGlobalCommand<HealthComponent>>,
                      IReactCommand<ComponentReactByTypeCommand<IWorldSingleComponent>>> {
public:
    void CommandReact(const AddComponentReactLocalCommand<HealthComponent>& command) override {
        journal += command.Value.Owner->ID + " got it ";
    }
    void CommandGlobalReact(const RemoveComponentReactGlobalCommand<HealthComponent>& command) override {
        journal += command.Value.Owner->ID + " lost it ";
    }
    void CommandReact(const ComponentReactByTypeCommand<IWorldSingleComponent>&) override { journal += "single "; }
};

TEST_F(CommandsTest, TellOfComponentsOnlyWhenAsked) {
    entity.AddVoskSystem(new MedicSystem);
    // Adding a component tells no one by itself, so the journal stays empty until
    // AddComponentReactLocal is called.
    HealthComponent& health = entity.AddComponent<HealthComponent>();
    EXPECT_EQ(journal, "");
    AddComponentReactLocal(health);
    entity.RemoveComponent<HealthComponent>();
    // The component has already been removed, yet the listener still reads its Owner, so that link
    // must outlast the removal.
    RemoveComponentReactGlobal(health);
    // HealthComponent isn't an IWorldSingleComponent, so this call reaches nobody. LeaderComponent
    // on the next line is one, hence a single "single ".
    ComponentReactByTypeLocal<IWorldSingleComponent>(health);
    ComponentReactByTypeLocal<IWorldSingleComponent>(entity.AddComponent<LeaderComponent>());
    EXPECT_EQ(journal, "Listener got it Listener lost it single ");
}

// ---- requests -------------------------------------------------------------------------------------------

class OracleSystem final : public SystemOf<OracleSystem, BaseSystem, IReactCommand<CallCommand>, IRequestProvider<int>,
                                           IRequestProvider<int, CallCommand>> {
public:
    explicit OracleSystem(int answer) : answer(answer) {}
    int Request() override { return answer; }
    int Request(const CallCommand&) override { return -answer; }
    // This mark gives away a refused system that has stayed among the listeners.
    void CommandReact(const CallCommand&) override { journal += 'O'; }

private:
    int answer;
};

TEST_F(CommandsTest, ARequestIsAnsweredByTheOneProviderOfItsWorld) {
    try {
        world.Request<int>(CallCommand{});
        ADD_FAILURE();
    } catch (const std::logic_error& error) {
        EXPECT_STREQ(error.what(), "no system of this world answers a request for int with CallCommand");
    }
    // The Ref keeps the system within reach, so that this very object can be removed later.
    const Ref<OracleSystem> oracle = new OracleSystem(1);
    entity.AddVoskSystem(oracle);
    EXPECT_EQ(world.Request<int>(), 1);
    EXPECT_EQ(world.Request<int>(CallCommand{}), -1);

    Entity& second = Entity::Get("Second").Init();
    try {
        second.AddVoskSystem(new OracleSystem(2));
        ADD_FAILURE() << "two providers in one world";
    } catch (const std::logic_error& error) {
        EXPECT_STREQ(error.what(), "processor alrdy setted int");
    }
    // The refused system also listens to CallCommand. Its refusal must undo that part too, or an
    // 'O' would appear here.
    second.Command(CallCommand{});
    EXPECT_EQ(journal, "") << "what the refused one had joined before is undone";
    EXPECT_EQ(world.Request<int>(), 1);

    Entity& elsewhere = Entity::Get(*EntityManager::GetWorld(1), "Elsewhere").Init();
    elsewhere.AddVoskSystem(new OracleSystem(3));
    EXPECT_EQ(elsewhere.World->Request<int>(), 3);
    // Once the first provider is gone its place is free, and another system may answer for this
    // world.
    entity.RemoveVoskSystem(*oracle);
    second.AddVoskSystem(new OracleSystem(2));
    EXPECT_EQ(world.Request<int>(), 2);
}

}   // namespace
