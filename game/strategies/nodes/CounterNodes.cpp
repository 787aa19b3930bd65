// Nodes that read and change the counters of an entity.
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// The counter and the value are either settings of the node, or inputs that other nodes give.
using CounterName = Setting<CounterIdentifierContainer>;
using FloatSetting = Setting<float, 0.f>;
using IntSetting = Setting<int, 0>;
int IdOf(CounterName name) { return name->Id; }
int IdOf(int id) { return id; }

// Null if no counter has the id. One of another kind is an error.
template <class Counter> Counter* TryFind(const CountersHolderComponent& holder, std::int32_t id) {
    auto* const found = holder.GetCounter<ICounter<>>(id);
    auto* const counter = dynamic_cast<Counter*>(found);
    if (found && !counter)
        throw std::logic_error("the counter " + VOSKDebug::NameOf(id) + " is no " +
                               std::string(foundation::TypeName<Counter>()));
    return counter;
}

template <class Counter, class Name> Counter& Find(const Entity& entity, Name name) {
    const auto* const holder = entity.GetComponent<CountersHolderComponent>();
    Counter* const counter = holder ? TryFind<Counter>(*holder, IdOf(name)) : nullptr;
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

/// [Strategy, VOSK, Counters] Gives the current value of a float counter, which must exist.
struct GetFloatCounterNode final
    : ValueNode<GetFloatCounterNode, Read<float, CounterName>, "AdditionalEntity", "CounterIdentifier"> {};

/// [Strategy, VOSK, Counters] Gives the current value of an int counter, which must exist.
struct GetIntCounterNode final
    : ValueNode<GetIntCounterNode, Read<int, CounterName>, "AdditionalEntity", "CounterIdentifier"> {};

/// [Strategy, VOSK, Counters] Gives the value of the int counter whose id an input gives.
struct GetIntGenericCounterNode final
    : ValueNode<GetIntGenericCounterNode, Read<int, int>, "AdditionalEntity", "CounterId"> {};

static float ReadBase(Entity& self, CounterName name) { return Find<IBaseValue<float>>(self, name).GetBaseValue(); }
/// [Strategy, VOSK, Counters] Gives a float counter's value before modifiers.
struct GetBaseFloatValueFromCounterNode final : ValueNode<GetBaseFloatValueFromCounterNode, ReadBase, "CounterID"> {};

static float ReadMax(Entity& entity, CounterName name) {
    const auto& counter = Find<ICounter<float>>(entity, name);
    if (const auto* const limited = dynamic_cast<const IMaxValue<float>*>(&counter)) return limited->MaxValue();
    VOSKDebug::LogError("counter id " + std::to_string(name->Id) + " on " + entity.ID);
    return counter.Value();
}
/// [Strategy, VOSK, Counters] Gives a float counter's maximum. Without one, logs an error and gives the current value.
struct GetMaxFloatValueFromCounterNode final
    : ValueNode<GetMaxFloatValueFromCounterNode, ReadMax, "GetAdditionalEntity", "CounterID"> {};

// ---- cached values ----------------------------------------------------------------------------------

static void Cache(Entity& self, CounterName name) {
    const auto* const holder = self.GetComponent<CountersHolderComponent>();
    if (!holder) throw std::logic_error("we dont have Counter Holder on Entity");
    if (const auto* const counter = TryFind<ICounter<float>>(*holder, name->Id))
        self.GetOrAddComponent<CacheCounterValuesComponent>().Values[name->Id] = counter->Value();
}
/// [Strategy, VOSK, Counters] Stores a float counter's current value in CacheCounterValuesComponent.
struct CacheFloatCounterNode final : StepNode<CacheFloatCounterNode, Cache, "CounterID"> {};

static float ReadCache(Entity& self, CounterName name) {   // 0 if nothing was cached
    const auto* const cache = self.GetComponent<CacheCounterValuesComponent>();
    return cache && cache->Values.contains(name->Id) ? cache->Values.at(name->Id) : 0;
}
/// [Strategy, VOSK, Counters] Gives the value that CacheFloatCounterNode stored, or 0.
struct GetFloatValueFromCacheCounter final : ValueNode<GetFloatValueFromCacheCounter, ReadCache, "CounterID"> {};

/// [Strategy, VOSK, Counters] The same as GetFloatValueFromCacheCounter: despite its name, it sets nothing.
struct SetFloatFromCounterCacheNode final : ValueNode<SetFloatFromCounterCacheNode, ReadCache, "CounterID"> {};

// ---- change -----------------------------------------------------------------------------------------

struct SetFloatCounterNode final
    : StepNode<SetFloatCounterNode, Set<float, CounterName, FloatSetting>, "Counter", "Value"> {
    static constexpr std::string_view title = "Set Float Counter";
};
struct SetFloatCounterWithValueNode final
    : StepNode<SetFloatCounterWithValueNode, Set<float, CounterName, float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Set Float Counter with value in";
};
struct ChangeFloatCounterNode final
    : StepNode<ChangeFloatCounterNode, Change<float, CounterName, FloatSetting>, "Counter", "Value"> {
    static constexpr std::string_view title = "Change Float Counter";
};

/// [Strategy, VOSK, Counters] Adds its input to a float counter of the running entity.
struct ChangeFloatCounterWithValueNode final
    : StepNode<ChangeFloatCounterWithValueNode, Change<float, CounterName, float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Change Float Counter with value in";
};

/// [Strategy, VOSK, Counters] Sets an int counter; inputs give both the id and the value.
struct SetIntCounterGenericNode final
    : StepNode<SetIntCounterGenericNode, Set<int, int, int>, "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Set Int CounterGenericNode";
};

/// [Strategy, VOSK, Counters] Adds to an int counter; inputs give both the id and the amount.
struct ChangeIntCounterNode final
    : StepNode<ChangeIntCounterNode, Change<int, int, int>, "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Change Int Counter Node";
};

// The next three nodes add the counter if it is missing.

static void SetOrAddFloat(Entity& self, CounterName name, FloatSetting value) {
    ComponentOf<CountersHolderComponent>(self).GetOrAddFloatCounter(name->Id).SetValue(value);
}
struct SetorAddFloatCounterNode final : StepNode<SetorAddFloatCounterNode, SetOrAddFloat, "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add FloatCounter";
};

static void SetOrAddInt(Entity& self, CounterName name, IntSetting value) {
    ComponentOf<CountersHolderComponent>(self).GetOrAddIntCounter(name->Id).SetValue(value);
}
/// [Strategy, VOSK, Counters] Sets an int counter of the running entity, adding the counter if it is missing.
struct SetOrAddIntCounterNode final : StepNode<SetOrAddIntCounterNode, SetOrAddInt, "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add IntCounter";
};

static void AddFloat(Entity& self, CounterName name) {   // unless a counter of any type has the id
    auto& holder = ComponentOf<CountersHolderComponent>(self);
    if (!holder.GetCounter<ICounter<>>(name->Id)) holder.GetOrAddFloatCounter(name->Id);
}
/// [Strategy, VOSK, Counters] Makes sure that the running entity has a counter with the id; a new one is a float at 0.
struct GetOrAddFloatCounterNode final : StepNode<GetOrAddFloatCounterNode, AddFloat, "CounterID"> {};

// ---- debug ------------------------------------------------------------------------------------------

static void LogValues(Entity&, std::optional<float> real, std::optional<int> whole,
                      Setting<std::string, Literal("Counter")> message) {
    if (real) VOSKDebug::LogWarning(message.value + " Float " + std::to_string(*real));
    if (whole) VOSKDebug::LogWarning(message.value + " Int " + std::to_string(*whole));
}
/// [Strategy, VOSK, Counters, Debug] Logs its connected inputs as warnings.
struct DebugCounterNode final : StepNode<DebugCounterNode, LogValues, "FloatIn", "IntIn", "Message"> {};

}   // namespace Strategies
