// The counters of an entity by their ids: its counter components, which CountersHolderSystem enters when the entity
// goes live, and plain counters that others add. A counter may come from another entity, and stays valid when that one
// is gone.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/counters/ICounter.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Components {

/// [VOSK, Counters, Holder] Finds the counters of an entity by id, for graphs, upgrades and modifier commands.
class CountersHolderComponent final : public BaseComponent,
                                      public IPoolableComponent,
                                      public IBeforeSerializationComponent,
                                      public IAfterSerializationComponent {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"CountersHolderSystem"};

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
    void SetOrAddCounter(CounterRef counter);   // an existing counter gets the value; its number type must match
    void RemoveCounter(const ICounter<>& counter) { RemoveCounter(counter.Id()); }
    void RemoveCounter(std::int32_t id);
    void ResetCounters();   // removes the modifiers of all modifiable counters

    // Visits counters in order of addition. The visitor may add and remove counters.
    template <class Visit> void ForEachCounter(Visit visit) const {
        const auto all = counters;
        for (const Entry& entry : all) visit(*entry.Counter);
    }

    void Dispose() override;

    void BeforeSync() override;   // remembers the plain counters: components are packed for themselves
    void AfterSync() override;    // puts them back

private:
    struct Entry {
        std::int32_t Id = 0;   // recorded when the counter was added
        CounterRef Counter;
    };

    ICounter<>* Find(std::int32_t id) const;
    template <class T> ICounter<T>& Existing(std::int32_t id) const;
    template <class T> ICounter<T>& GetOrAdd(std::int32_t id);

    std::vector<Entry> counters;
    std::vector<CounterRef> countersToSave;
};

/// [VOSK, Counters] Counter values that graph nodes store by counter id, to read them again later.
class CacheCounterValuesComponent final : public BaseComponent {
public:
    void Dispose() override { Values.clear(); }
    std::unordered_map<std::int32_t, float> Values;
};

}   // namespace Components
