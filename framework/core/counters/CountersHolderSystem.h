// Enters the counters of its entity into their holder, and passes commands about modifiers on to them.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/counters/CountersHolderComponent.h"

namespace Systems {

/// [VOSK, Counters] Registers the counter components in the holder and applies modifier commands to them.
class CountersHolderSystem final
    : public SystemOf<
          CountersHolderSystem, BaseSystem,   //
          IReactCommand<AddCounterModifierCommand<float>>, IReactCommand<AddCounterModifierCommand<int>>,
          IReactCommand<AddCounterModifierBySubIDCommand<float>>, IReactCommand<RemoveCounterModifierCommand<float>>,
          IReactCommand<RemoveCounterModifierCommand<int>>, IReactCommand<ComponentReactByTypeCommand<ICounter<>>>,
          IReactCommand<RemoveComponentReactByTypeCommand<ICounter<>>>, IReactCommand<ResetCountersCommand>> {
public:
    void InitSystem() override;
    void CommandReact(const AddCounterModifierCommand<float>& command) override;
    void CommandReact(const AddCounterModifierCommand<int>& command) override;
    void CommandReact(const AddCounterModifierBySubIDCommand<float>& command) override;
    void CommandReact(const RemoveCounterModifierCommand<float>& command) override;
    void CommandReact(const RemoveCounterModifierCommand<int>& command) override;
    void CommandReact(const ComponentReactByTypeCommand<ICounter<>>& command) override;
    void CommandReact(const RemoveComponentReactByTypeCommand<ICounter<>>& command) override;
    void CommandReact(const ResetCountersCommand& command) override;
    void ComponentReactLocal(ICounter<>& component, bool isAdded);

private:
    Required<CountersHolderComponent> countersHolder{this};
};

}   // namespace Systems
