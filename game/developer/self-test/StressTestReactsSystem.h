/*
 * Declares two commands and a system that notes in public flags which of its handlers have run. A
 * command's Param is copied into a pair of flags, while reactions set one flag of a pair by
 * isAdded. The two Request overloads answer with a command or with the system itself.
 */
#pragma once

#include "framework/core/commands/Commands.h"
#include "game/developer/self-test/TestComponents.h"

namespace Commands {

struct StressTestLocalCommand {
    bool Param = false;
};

struct StressTestGlobalCommand {
    bool Param = false;
};

}   // namespace Commands

namespace Systems {

/// [Test] Records which of its reactions the framework has called.
class StressTestReactsSystem final
    : public SystemOf<StressTestReactsSystem, BaseSystem, IAfterEntityInit, IReactEntity,
                      IRequestProvider<StressTestReactsSystem*, StressTestGlobalCommand>,
                      IRequestProvider<StressTestGlobalCommand>, IReactCommand<StressTestLocalCommand>,
                      IReactGlobalCommand<StressTestGlobalCommand>> {
public:
    const foundation::Guid& ListenerGuid() const { return SystemGuid(); }

    void AfterEntityInit() override;
    void EntityReact(Entity&, bool isAdded) override { (isAdded ? EntityAdded : EntityRemoved) = true; }
    void CommandReact(const StressTestLocalCommand& command) override {
        LocalReact = LocalReactRemoved = command.Param;
    }
    void CommandGlobalReact(const StressTestGlobalCommand& command) override {
        GlobalReact = GlobalReactRemoved = command.Param;
    }
    // Param is true, so passing this answer on as the global command turns GlobalReact on.
    StressTestGlobalCommand Request() override { return {.Param = true}; }
    StressTestReactsSystem* Request(const StressTestGlobalCommand&) override { return this; }

    // The binding connects none of these four: a test calls them. They throw for a null component.
    void ComponentReact(const TestReactComponent* component, bool isAdded);
    void ComponentReactGlobal(const TestReactComponent* component, bool isAdded);
    // TestReactComponent is also an ICounter<>, so a test can pass one object to the component
    // reactions and to the generic ones.
    void GenericReactLocal(const ICounter<>* counter, bool isAdded);
    void GenericReactGlobal(const ICounter<>* counter, bool isAdded);

    bool ReactGlobalAdd = false, ReactGlobalRemove = false;
    bool ReactComponentLocalAdd = false, ReactComponentLocalRemove = false;
    bool GenericGlobalAdd = false, GenericGlobalRemove = false, GenericLocalAdd = false, GenericLocalRemove = false;
    bool EntityAdded = false, EntityRemoved = false;
    // Each pair starts with opposite values, so that either Param leaves a trace. A command with
    // true changes LocalReact from false to true, and one with false changes LocalReactRemoved
    // from true to false. After any command both flags of the pair are equal.
    bool GlobalReact = false, GlobalReactRemoved = true, LocalReact = false, LocalReactRemoved = true;
};

}   // namespace Systems
