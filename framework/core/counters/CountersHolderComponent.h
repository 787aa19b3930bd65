// The counters of an entity by their ids: its counter components, which CountersHolderSystem enters when the entity
// goes live, and plain counters that others add. A counter may come from another entity, and stays valid when that one
// is gone.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/counters/ICounter.h"

#include <cstdint>
#include <optional>
#include <unordered_map>
#include <vector>

namespace Components {

class CountersHolderComponent final : public BaseComponent,
                                      public IPoolableComponent,
                                      public IBeforeSerializationComponent,
                                      public IAfterSerializationComponent {
public:
    using CounterRef = foundation::InterfaceRef<ICounter<>>;

    // Null when there is none, or one of another kind: GetCounter<ICounter<float>>(Identifiers::Damage)
    template <class T> T* GetCounter(std::int32_t id) const { return dynamic_cast<T*>(Find(id)); }
    template <class T> std::optional<T> TryGetValue(std::int32_t id) const {
        const auto* const counter = GetCounter<ICounter<T>>(id);
        return counter ? std::optional(counter->Value()) : std::nullopt;
    }

    // These throw when there is none of this kind of number.
    float GetFloatValue(std::int32_t id) const;
    int GetIntValue(std::int32_t id) const;

    // A new one starts at 0. These throw when the id belongs to the other kind of number.
    ICounter<float>& GetOrAddFloatCounter(std::int32_t id);
    ICounter<int>& GetOrAddIntCounter(std::int32_t id);

    void AddCounter(CounterRef counter);        // an id that is taken keeps its counter
    void SetOrAddCounter(CounterRef counter);   // then that one gets the value; it must be the same kind of number
    void RemoveCounter(const ICounter<>& counter) { RemoveCounter(counter.Id()); }
    void RemoveCounter(std::int32_t id);
    void ResetCounters();   // takes the modifiers off those that can have some

    // In the order in which they came. The visitor may add and remove counters.
    template <class Visit> void ForEachCounter(Visit visit) const {
        const auto all = counters;
        for (const Entry& entry : all) visit(*entry.Counter);
    }

    void Dispose() override;

    void BeforeSync() override;   // remembers the plain counters: components are packed for themselves
    void AfterSync() override;    // puts them back

private:
    struct Entry {
        std::int32_t Id = 0;   // as it was when the counter came
        CounterRef Counter;
    };

    ICounter<>* Find(std::int32_t id) const;
    template <class T> ICounter<T>& Existing(std::int32_t id) const;
    template <class T> ICounter<T>& GetOrAdd(std::int32_t id);

    std::vector<Entry> counters;
    std::vector<CounterRef> countersToSave;
};

// Values of counters that strategies remember, by counter id.
class CacheCounterValuesComponent final : public BaseComponent {
public:
    void Dispose() override { Values.clear(); }
    std::unordered_map<std::int32_t, float> Values;
};

}   // namespace Components
