/*
 * Holds an entity's counters in a list searched by id, with at most one counter for each. Typed
 * access goes through Find and then a dynamic_cast, so an id taken by the other kind of number
 * counts as a mismatch, not as a free id. Around a sync, BeforeSync sets the plain counters aside
 * and AfterSync merges them back by value.
 */
#include "framework/core/counters/CountersHolderComponent.h"

#include "framework/core/Entity.h"
#include "framework/core/counters/Counters.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>
#include <stdexcept>
#include <string>

namespace Components {

ICounter<>* CountersHolderComponent::Find(std::int32_t id) const {
    // Compares the id recorded on adding, without asking the counter again.
    const auto found = std::ranges::find(counters, id, &Entry::Id);
    return found == counters.end() ? nullptr : found->Counter.get();
}

template <class T> ICounter<T>& CountersHolderComponent::Existing(std::int32_t id) const {
    if (auto* const counter = GetCounter<ICounter<T>>(id)) return *counter;
    throw std::logic_error((Owner ? Owner->NameInLog() : "a holder") + " has no counter " + VOSKDebug::NameOf(id) +
                           " of type " + std::string(foundation::TypeName<T>()));
}

template <class T> ICounter<T>& CountersHolderComponent::GetOrAdd(std::int32_t id) {
    // Only a free id gets a new counter. If an int counter holds the id and a float is wanted,
    // nothing is added and Existing throws.
    if (!Find(id)) AddCounter(new DefaultCounter<T>(id));
    return Existing<T>(id);
}

float CountersHolderComponent::GetFloatValue(std::int32_t id) const { return Existing<float>(id).Value(); }
int CountersHolderComponent::GetIntValue(std::int32_t id) const { return Existing<int>(id).Value(); }
ICounter<float>& CountersHolderComponent::GetOrAddFloatCounter(std::int32_t id) { return GetOrAdd<float>(id); }
ICounter<int>& CountersHolderComponent::GetOrAddIntCounter(std::int32_t id) { return GetOrAdd<int>(id); }

void CountersHolderComponent::AddCounter(CounterRef counter) {
    // The id is read first, because the counter is moved from in the same statement.
    if (const std::int32_t id = counter->Id(); !Find(id)) counters.push_back({id, std::move(counter)});
}

// An existing counter stays the same object and keeps its modifiers; only its number is
// overwritten. A float given for an int counter throws in Existing.
void CountersHolderComponent::SetOrAddCounter(CounterRef counter) {
    const std::int32_t id = counter->Id();
    if (!Find(id))
        AddCounter(std::move(counter));
    else if (const auto* const real = dynamic_cast<ICounter<float>*>(counter.get()))
        Existing<float>(id).SetValue(real->Value());
    else if (const auto* const whole = dynamic_cast<ICounter<int>*>(counter.get()))
        Existing<int>(id).SetValue(whole->Value());
}

void CountersHolderComponent::RemoveCounter(std::int32_t id) {
    std::erase_if(counters, [id](const Entry& entry) { return entry.Id == id; });
}

void CountersHolderComponent::ResetCounters() {
    ForEachCounter([](ICounter<>& counter) {
        // Plain counters fail this cast and keep their values.
        if (auto* const withModifiers = dynamic_cast<IResetModifiers*>(&counter)) withModifiers->Reset();
    });
}

void CountersHolderComponent::Dispose() {
    counters.clear();
    countersToSave.clear();
}

void CountersHolderComponent::BeforeSync() {
    // Clearing first drops what the previous sync left, since AfterSync does not empty the list.
    countersToSave.clear();
    for (const Entry& entry : counters)
        if (!dynamic_cast<const BaseComponent*>(entry.Counter.get())) countersToSave.push_back(entry.Counter);
}

void CountersHolderComponent::AfterSync() {
    for (const CounterRef& counter : countersToSave) SetOrAddCounter(counter);
}

}   // namespace Components
