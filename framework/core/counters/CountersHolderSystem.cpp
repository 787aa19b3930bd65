/*
 * Keeps the holder's counters in step with the entity's counter components and routes modifier
 * commands to the counters they address. InitSystem enters the counters that already exist, and
 * the two component reactions follow those that come or go later. A command by id goes through
 * Process, which looks up one counter in the holder, while the command by sub id walks them all. A
 * command that finds no suitable counter changes nothing.
 */
#include "framework/core/counters/CountersHolderSystem.h"

#include "framework/core/helpers/VOSKDebug.h"

#include <string>

namespace Systems {

namespace {

// Null means either that the id is unknown or that its counter doesn't take modifiers of type T,
// so callers must test the result. Only the second case logs a warning: a float command sent to an
// int counter does, a command for an absent counter stays silent.
template <class T> ICounterModifiable<T>* WithModifiers(const CountersHolderComponent& holder, std::int32_t id) {
    auto* const counter = holder.GetCounter<ICounterModifiable<T>>(id);
    if (!counter && holder.GetCounter<ICounter<>>(id))
        VOSKDebug::LogWarning("the counter " + VOSKDebug::NameOf(id) + " of " + holder.Owner->NameInLog() +
                              " takes no such modifiers");
    return counter;
}

// Command is a template parameter so that the commands by id and by sub id share this choice.
template <class T, class Command> void AddModifier(ICounterModifiable<T>& counter, const Command& command) {
    if (command.IsUnique)
        counter.AddUniqueModifier(command.Owner, command.Modifier);
    else
        counter.AddModifier(command.Owner, command.Modifier);
}

template <class T> void Process(const CountersHolderComponent& holder, const AddCounterModifierCommand<T>& command) {
    if (auto* const counter = WithModifiers<T>(holder, command.Id)) AddModifier(*counter, command);
}

template <class T> void Process(const CountersHolderComponent& holder, const RemoveCounterModifierCommand<T>& command) {
    if (auto* const counter = WithModifiers<T>(holder, command.Id))
        counter->RemoveModifier(command.Owner, command.Modifier, false);
}

}   // namespace

void CountersHolderSystem::InitSystem() {
    for (ICounter<>* const counter : Owner->GetComponentsByType<ICounter<>>()) countersHolder->AddCounter(counter);
}

void CountersHolderSystem::CommandReact(const AddCounterModifierCommand<float>& command) {
    Process(*countersHolder, command);
}
void CountersHolderSystem::CommandReact(const AddCounterModifierCommand<int>& command) {
    Process(*countersHolder, command);
}
void CountersHolderSystem::CommandReact(const RemoveCounterModifierCommand<float>& command) {
    Process(*countersHolder, command);
}
void CountersHolderSystem::CommandReact(const RemoveCounterModifierCommand<int>& command) {
    Process(*countersHolder, command);
}

void CountersHolderSystem::CommandReact(const AddCounterModifierBySubIDCommand<float>& command) {
    countersHolder->ForEachCounter([&](ICounter<>& counter) {
        // ICounter<> is a virtual base, from which static_cast can't go down, so both casts here
        // must be dynamic.
        const auto* const inGroup = dynamic_cast<ISubCounter*>(&counter);
        if (!inGroup || inGroup->SubId() != command.Id) return;
        // Several counters may share a sub id, so the walk goes on after a match. Members of the
        // group without float modifiers are passed over with no warning, unlike in WithModifiers.
        if (auto* const withModifiers = dynamic_cast<ICounterModifiable<float>*>(&counter))
            AddModifier(*withModifiers, command);
    });
}

void CountersHolderSystem::CommandReact(const ComponentReactByTypeCommand<ICounter<>>& command) {
    ComponentReactLocal(command.Value, true);
}

void CountersHolderSystem::CommandReact(const RemoveComponentReactByTypeCommand<ICounter<>>& command) {
    ComponentReactLocal(command.Value, false);
}

void CountersHolderSystem::ComponentReactLocal(ICounter<>& component, bool isAdded) {
    if (isAdded)
        countersHolder->AddCounter(&component);
    else
        countersHolder->RemoveCounter(component);
}

void CountersHolderSystem::CommandReact(const ResetCountersCommand&) { countersHolder->ResetCounters(); }

}   // namespace Systems
