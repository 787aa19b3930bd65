/*
 * Tests how the interfaces that a system declares, and its injected fields, turn into entries in
 * the lists of its entity and of the world. BindingReport binds and unbinds a system and notes its
 * entries after each step. The tests for missing and repeated singles collect messages instead:
 * they install an ErrorLog over vectors of their own, cause the fault, and put a NullDebug in its
 * place before they compare.
 */
#include "framework/core/BindingReport.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Commands;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

struct QuitCommand {};

// Takes HealCommand from its own entity and QuitCommand from the whole world, and so gives the
// classes below something to inherit.
class BaseGuardSystem : public Reacting<BaseSystem, IReactCommand<HealCommand>, IReactGlobalCommand<QuitCommand>> {
public:
    void CommandReact(const HealCommand&) override {}
    void CommandGlobalReact(const QuitCommand&) override {}

private:
    // Needs this because the field enters itself in its system's list, from which binding and the
    // report read it.
    Required<HealthComponent> health{this};
};

// Adds a local QuitCommand to the global one of its base, so that one message type must show up in
// both lists.
class GuardSystem final
    : public SystemOf<GuardSystem, BaseGuardSystem, IReactCommand<QuitCommand>, IRequestProvider<int, HealCommand>> {
public:
    // Repeated here because any CommandReact declared in this class hides those of the base by
    // name.
    void CommandReact(const HealCommand&) override {}
    void CommandReact(const QuitCommand&) override {}
    int Request(const HealCommand& question) override { return question.Amount; }

private:
    Single<PlayerTagComponent> player{this};
    // A single may be a system as well as a component.
    Single<Systems::HealthSystem> healing{this};
};

// The empty case: no interface and no field, so the report must have no lines.
class IdleSystem final : public SystemOf<IdleSystem> {};

TEST(Binding, MatchesTheSystemsDeclaration) {
    EntityManager manager;
    const BindingReport guard(new GuardSystem);
    // The order of the lists is no promise, so it is not compared. Of the provider only the start
    // is, which leaves open how the name of its second type is spelled.
    EXPECT_THAT(guard.Bound,
                UnorderedElementsAre("global QuitCommand", "local HealCommand", "local QuitCommand",
                                     testing::StartsWith("provides IRequestProvider<int, "), "required HealthComponent",
                                     "single PlayerTagComponent", "single HealthSystem"));
    // What remains in a list after the system has left would later be a listener without its
    // system.
    EXPECT_THAT(guard.Unbound, IsEmpty());
    EXPECT_THAT(BindingReport(new IdleSystem).Bound, IsEmpty());
}

// Collects errors and warnings and drops the other messages. It only refers to the vectors, so it
// must be replaced before they go out of scope.
class ErrorLog final : public IDebugDispatcher {
public:
    ErrorLog(std::vector<std::string>& errors, std::vector<std::string>& warnings)
        : errors(errors), warnings(warnings) {}
    void LogDebug(std::string_view, const void*) override {}
    void Log(std::string_view) override {}
    void LogWarning(std::string_view info) override { warnings.emplace_back(info); }
    void LogError(std::string_view info) override { errors.emplace_back(info); }

private:
    std::vector<std::string>& errors;
    std::vector<std::string>& warnings;
};

TEST(Binding, TellsOwnRequirementsFromInheritedOnes) {
    class LeadingGuardSystem final : public SystemOf<LeadingGuardSystem, BaseGuardSystem> {
        Required<LeaderComponent> leader{this};
    };
    EXPECT_THAT(BindingReport::RequiredComponents(LeadingGuardSystem()),
                ElementsAre("LeaderComponent", "HealthComponent"));
    EXPECT_THAT(BindingReport::RequiredComponents(GuardSystem()), ElementsAre("HealthComponent"));
}

TEST(Binding, ReportsAMissingSingleOnce) {
    EntityManager manager;
    std::vector<std::string> errors, warnings;
    VOSKDebug::Init(std::make_unique<ErrorLog>(errors, warnings));
    // Two guards lack the same two singles, yet two errors are expected and not four: each missing
    // type is reported the first time only.
    for (int i = 0; i < 2; ++i) {
        Entity& guard = Entity::Get("Guard");
        guard.AddVoskSystem(new GuardSystem);
        guard.Init();
        guard.Dispose();
    }
    VOSKDebug::Init(std::make_unique<NullDebug>());
    EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("GuardSystem finds no PlayerTagComponent"),
                                    testing::HasSubstr("GuardSystem finds no HealthSystem")));
    EXPECT_THAT(warnings, IsEmpty());
}

TEST(Binding, ASecondSingleIsReportedWithItsTypeAndBothContainers) {
    EntityManager manager;
    std::vector<std::string> errors, warnings;
    VOSKDebug::Init(std::make_unique<ErrorLog>(errors, warnings));
    // King comes first and keeps the place. Pretender, the second holder of the component, causes
    // both errors and the warning.
    for (const char* const container : {"King", "Pretender"}) {
        Entity& leader = Entity::Get("Leader");
        // The container gets its id before the LeaderComponent is added, so the messages can name
        // it.
        leader.AddComponent<ActorContainerID>().ID = container;
        leader.AddComponent<LeaderComponent>();
        leader.Init();
    }
    VOSKDebug::Init(std::make_unique<NullDebug>());
    // The texts are compared letter by letter, odd spelling included, so they must change together
    // with the code that writes them. The first is open at its end, where more follows.
    EXPECT_THAT(errors, ElementsAre(testing::StartsWith("We alrdy have this key|component at singles "),
                                    "We add duplicate to singles from entity: Leader container: Pretender"));
    EXPECT_THAT(warnings, ElementsAre("a world has only one LeaderComponent: it keeps that of Leader container: King"));
}

}   // namespace
