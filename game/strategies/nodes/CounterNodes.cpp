// Nodes that read and change the numbers of an entity.
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// Designers name a counter, and set a value, or other nodes give its id and the value.
using CounterName = Setting<CounterIdentifierContainer>;
using Real = Setting<float, 0.f>;
using Whole = Setting<int, 0>;
int IdOf(CounterName name) { return name->Id; }
int IdOf(int id) { return id; }

template <class Counter, class Name> Counter& Find(const Entity& entity, Name name) {
    const auto* const holder = entity.GetComponent<CountersHolderComponent>();
    Counter* const counter = holder ? holder->GetCounter<Counter>(IdOf(name)) : nullptr;
    return counter ? *counter : throw std::logic_error(entity.ID + " doesnt have counters holder component");
}

template <class T, class Name> T Read(Entity& entity, Name name) { return Find<ICounter<T>>(entity, name).Value(); }
template <class T, class Name, class Value> void Set(Entity& entity, Name name, Value value) {
    Find<ICounter<T>>(entity, name).SetValue(value);
}
template <class T, class Name, class Value> void Change(Entity& entity, Name name, Value value) {
    Find<ICounter<T>>(entity, name).ChangeValue(value);
}

}   // namespace

// ---- read -------------------------------------------------------------------------------------------

struct GetFloatCounterNode final
    : ValueNode<GetFloatCounterNode, Read<float, CounterName>, "AdditionalEntity", "CounterIdentifier"> {};
struct GetIntCounterNode final
    : ValueNode<GetIntCounterNode, Read<int, CounterName>, "AdditionalEntity", "CounterIdentifier"> {};
struct GetIntGenericCounterNode final
    : ValueNode<GetIntGenericCounterNode, Read<int, int>, "AdditionalEntity", "CounterId"> {};

static float ReadBase(Entity& self, CounterName name) { return Find<IBaseValue<float>>(self, name).GetBaseValue(); }
struct GetBaseFloatValueFromCounterNode final : ValueNode<GetBaseFloatValueFromCounterNode, ReadBase, "CounterID"> {};

static float ReadMax(Entity& entity, CounterName name) {
    const auto& counter = Find<ICounter<float>>(entity, name);
    if (const auto* const limited = dynamic_cast<const IMaxValue<float>*>(&counter)) return limited->MaxValue();
    VOSKDebug::LogError("counter id " + std::to_string(name->Id) + " on " + entity.ID);
    return counter.Value();
}
struct GetMaxFloatValueFromCounterNode final
    : ValueNode<GetMaxFloatValueFromCounterNode, ReadMax, "GetAdditionalEntity", "CounterID"> {};

// ---- a value that is kept while its counter goes on -------------------------------------------------

static void Cache(Entity& self, CounterName name) {
    const auto* const holder = self.GetComponent<CountersHolderComponent>();
    if (!holder) throw std::logic_error("we dont have Counter Holder on Entity");
    if (const auto value = holder->TryGetValue<float>(name->Id))
        self.GetOrAddComponent<CacheCounterValuesComponent>().Values[name->Id] = *value;
}
struct CacheFloatCounterNode final : StepNode<CacheFloatCounterNode, Cache, "CounterID"> {};

static float ReadCache(Entity& self, CounterName name) {   // 0 when nothing was kept
    const auto* const cache = self.GetComponent<CacheCounterValuesComponent>();
    return cache && cache->Values.contains(name->Id) ? cache->Values.at(name->Id) : 0;
}
struct GetFloatValueFromCacheCounter final : ValueNode<GetFloatValueFromCacheCounter, ReadCache, "CounterID"> {};
struct SetFloatFromCounterCacheNode final : ValueNode<SetFloatFromCounterCacheNode, ReadCache, "CounterID"> {};

// ---- change -----------------------------------------------------------------------------------------

struct SetFloatCounterNode final : StepNode<SetFloatCounterNode, Set<float, CounterName, Real>, "Counter", "Value"> {
    static constexpr std::string_view title = "Set Float Counter";
};
struct SetFloatCounterWithValueNode final
    : StepNode<SetFloatCounterWithValueNode, Set<float, CounterName, float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Set Float Counter with value in";
};
struct ChangeFloatCounterNode final
    : StepNode<ChangeFloatCounterNode, Change<float, CounterName, Real>, "Counter", "Value"> {
    static constexpr std::string_view title = "Change Float Counter";
};
struct ChangeFloatCounterWithValueNode final
    : StepNode<ChangeFloatCounterWithValueNode, Change<float, CounterName, float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Change Float Counter with value in";
};
struct SetIntCounterGenericNode final
    : StepNode<SetIntCounterGenericNode, Set<int, int, int>, "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Set Int CounterGenericNode";
};
struct ChangeIntCounterNode final
    : StepNode<ChangeIntCounterNode, Change<int, int, int>, "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Change Int Counter Node";
};

// These add a counter that isn't there.

static void SetOrAddFloat(Entity& self, CounterName name, Real value) {
    ComponentOf<CountersHolderComponent>(self).GetOrAddFloatCounter(name->Id).SetValue(value);
}
struct SetorAddFloatCounterNode final : StepNode<SetorAddFloatCounterNode, SetOrAddFloat, "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add FloatCounter";
};

static void SetOrAddInt(Entity& self, CounterName name, Whole value) {
    ComponentOf<CountersHolderComponent>(self).GetOrAddIntCounter(name->Id).SetValue(value);
}
struct SetOrAddIntCounterNode final : StepNode<SetOrAddIntCounterNode, SetOrAddInt, "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add IntCounter";
};

static void AddFloat(Entity& self, CounterName name) {   // unless the id is taken, by whatever kind of number
    auto& holder = ComponentOf<CountersHolderComponent>(self);
    if (!holder.GetCounter<ICounter<>>(name->Id)) holder.GetOrAddFloatCounter(name->Id);
}
struct GetOrAddFloatCounterNode final : StepNode<GetOrAddFloatCounterNode, AddFloat, "CounterID"> {};

// ---- show -------------------------------------------------------------------------------------------

static void Show(Entity&, std::optional<float> real, std::optional<int> whole,
                 Setting<std::string, Literal("Counter")> message) {
    if (real) VOSKDebug::LogWarning(message.value + " Float " + std::to_string(*real));
    if (whole) VOSKDebug::LogWarning(message.value + " Int " + std::to_string(*whole));
}
struct DebugCounterNode final : StepNode<DebugCounterNode, Show, "FloatIn", "IntIn", "Message"> {};

}   // namespace Strategies
