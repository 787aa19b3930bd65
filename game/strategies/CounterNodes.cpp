// Nodes that read and change the numbers of an entity.
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/Identifiers.h"
#include "game/strategies/Forms.h"

namespace Strategies {

namespace {

using CounterName = Setting<CounterIdentifierContainer>;
using Amount = Setting<float, 0.f>;

// For the nodes that can add a counter. Plain reads and changes use CounterOf, which demands one
// that exists.
CountersHolderComponent& CountersOf(const Entity& entity) { return ComponentOf<CountersHolderComponent>(entity); }

template <class T> T& CounterOf(const Entity& entity, int id) {
    auto* const holder = entity.GetComponent<CountersHolderComponent>();
    T* const counter = holder ? holder->GetCounter<T>(id) : nullptr;
    // The same exception covers a missing holder and a missing counter. The throw branch has no
    // value of its own, so the result stays a reference to the counter and changes made through it
    // are kept.
    return counter ? *counter : throw std::logic_error(entity.ID + " doesnt have counters holder component");
}

// Reads what CacheFloatCounterNode has stored under the id. No cache component or no entry gives 0
// instead of an exception, which looks the same as a cached 0.
float ReadCache(Entity& self, CounterName counter) {
    const auto* const cache = self.GetComponent<CacheCounterValuesComponent>();
    // Without a cache the iterator is only a placeholder of the right type; the test of cache in
    // the next line comes first, so it is not compared.
    const auto found = cache ? cache->Values.find(counter->Id) : decltype(cache->Values.end())();
    return cache && found != cache->Values.end() ? found->second : 0;
}

// The value is set by designers, or comes from another node.
template <class Value> void SetFloat(Entity& self, CounterName counter, Value value) {
    // Does not add a counter: an unknown id throws in CounterOf, unlike in
    // SetorAddFloatCounterNode.
    CounterOf<ICounter<float>>(self, counter->Id).SetValue(value);
}
template <class Value> void ChangeFloat(Entity& self, CounterName counter, Value value) {
    CounterOf<ICounter<float>>(self, counter->Id).ChangeValue(value);
}

}   // namespace

// ---- read -------------------------------------------------------------------------------------------

struct GetFloatCounterNode final : ValueNode<GetFloatCounterNode,
                                             [](Entity& entity, CounterName counter) {
                                                 // Two input names for two parameters: the entity is
                                                 // an input too, so the node can read the number of
                                                 // another entity. Nodes whose entity is called self
                                                 // list no name for it.
                                                 return CounterOf<ICounter<float>>(entity, counter->Id).Value();
                                             },
                                             "AdditionalEntity", "CounterIdentifier"> {};
struct GetIntCounterNode final : ValueNode<GetIntCounterNode,
                                           [](Entity& entity, CounterName counter) {
                                               return CounterOf<ICounter<int>>(entity, counter->Id).Value();
                                           },
                                           "AdditionalEntity", "CounterIdentifier"> {};
// Takes the id as a plain number, so it can come from other nodes instead of being picked as an
// identifier.
struct GetIntGenericCounterNode final
    : ValueNode<GetIntGenericCounterNode,
                [](Entity& entity, int counter) { return CounterOf<ICounter<int>>(entity, counter).Value(); },
                "AdditionalEntity", "CounterId"> {};

struct GetBaseFloatValueFromCounterNode final
    : ValueNode<GetBaseFloatValueFromCounterNode,
                [](Entity& self, CounterName counter) {
                    // Asks for the IBaseValue side of the counter and not for ICounter, so it
                    // reads the base and not the current value.
                    return CounterOf<IBaseValue<float>>(self, counter->Id).GetBaseValue();
                },
                "CounterID"> {};
struct GetMaxFloatValueFromCounterNode final
    : ValueNode<GetMaxFloatValueFromCounterNode,
                [](Entity& entity, CounterName name) {
                    const auto& counter = CounterOf<ICounter<float>>(entity, name->Id);
                    // The maximum is a second interface that a float counter may or may not have,
                    // so it is asked for at run time. With it, a counter at 30 of 100 gives 100;
                    // without it, an error is logged and the result is the current 30.
                    if (const auto* const limited = dynamic_cast<const IMaxValue<float>*>(&counter))
                        return limited->MaxValue();
                    VOSKDebug::LogError("counter id " + std::to_string(name->Id) + " on " + entity.ID);
                    return counter.Value();
                },
                "GetAdditionalEntity", "CounterID"> {};

// ---- a value that is kept while its counter goes on -------------------------------------------------

struct CacheFloatCounterNode final
    : StepNode<CacheFloatCounterNode,
               [](Entity& self, CounterName name) {
                   // A missing holder throws, but a missing float value does not: TryGetValue
                   // comes back empty, the cache component is not created and an earlier cached
                   // value stays.
                   const auto* const holder = self.GetComponent<CountersHolderComponent>();
                   if (!holder) throw std::logic_error("we dont have Counter Holder on Entity");
                   // The number is copied. If a counter at 80 is cached and then falls to 50,
                   // ReadCache still gives 80 until this node runs again.
                   if (const auto value = holder->TryGetValue<float>(name->Id))
                       self.GetOrAddComponent<CacheCounterValuesComponent>().Values[name->Id] = *value;
               },
               "CounterID"> {};
struct GetFloatValueFromCacheCounter final : ValueNode<GetFloatValueFromCacheCounter, ReadCache, "CounterID"> {};
struct SetFloatFromCounterCacheNode final : ValueNode<SetFloatFromCounterCacheNode, ReadCache, "CounterID"> {
};   // reads too

// ---- change -----------------------------------------------------------------------------------------

struct SetFloatCounterNode final : StepNode<SetFloatCounterNode, SetFloat<Amount>, "Counter", "Value"> {
    static constexpr std::string_view title = "Set Float Counter";
};
struct SetFloatCounterWithValueNode final
    : StepNode<SetFloatCounterWithValueNode, SetFloat<float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Set Float Counter with value in";
};
struct ChangeFloatCounterNode final : StepNode<ChangeFloatCounterNode, ChangeFloat<Amount>, "Counter", "Value"> {
    static constexpr std::string_view title = "Change Float Counter";
};
struct ChangeFloatCounterWithValueNode final
    : StepNode<ChangeFloatCounterWithValueNode, ChangeFloat<float>, "Counter", "FloatIn"> {
    static constexpr std::string_view title = "Change Float Counter with value in";
};
// Works on an entity given as an input, with an id that is a plain number, and throws if no int
// counter is found under it.
struct SetIntCounterGenericNode final : StepNode<SetIntCounterGenericNode,
                                                 [](Entity& entity, int counter, int value) {
                                                     CounterOf<ICounter<int>>(entity, counter).SetValue(value);
                                                 },
                                                 "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Set Int CounterGenericNode";
};
struct ChangeIntCounterNode final : StepNode<ChangeIntCounterNode,
                                             [](Entity& entity, int counter, int value) {
                                                 CounterOf<ICounter<int>>(entity, counter).ChangeValue(value);
                                             },
                                             "AdditonalEntity", "CounterID", "Value"> {
    static constexpr std::string_view title = "Change Int Counter Node";
};

// Creates the counter if the id is new and then sets it, so it can run before anything else has
// made the counter. Only the counter is added here, not the holder.
struct SetorAddFloatCounterNode final : StepNode<SetorAddFloatCounterNode,
                                                 [](Entity& self, CounterName counter, Amount value) {
                                                     CountersOf(self).GetOrAddFloatCounter(counter->Id).SetValue(value);
                                                 },
                                                 "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add FloatCounter";
};
struct SetOrAddIntCounterNode final : StepNode<SetOrAddIntCounterNode,
                                               [](Entity& self, CounterName counter, Setting<int, 0> value) {
                                                   CountersOf(self).GetOrAddIntCounter(counter->Id).SetValue(value);
                                               },
                                               "Counter", "Value"> {
    static constexpr std::string_view title = "Set or Add IntCounter";
};
struct GetOrAddFloatCounterNode final   // an id that is taken, by whatever kind of number, keeps its counter
    : StepNode<GetOrAddFloatCounterNode,
               [](Entity& self, CounterName counter) {
                   // Writes no value, so a counter already at 40 stays at 40, where
                   // SetorAddFloatCounterNode would overwrite it.
                   if (!CountersOf(self).GetCounter<ICounter<>>(counter->Id))
                       CountersOf(self).GetOrAddFloatCounter(counter->Id);
               },
               "CounterID"> {};

// Both numbers are optional inputs: with both present two warnings appear, with neither none. With
// the default message, a whole 3 is logged as "Counter Int 3".
struct DebugCounterNode final
    : StepNode<DebugCounterNode,
               [](Entity&, std::optional<float> real, std::optional<int> whole,
                  Setting<std::string, Literal("Counter")> message) {
                   if (real) VOSKDebug::LogWarning(*message.operator->() + " Float " + std::to_string(*real));
                   if (whole) VOSKDebug::LogWarning(*message.operator->() + " Int " + std::to_string(*whole));
               },
               "FloatIn", "IntIn", "Message"> {};

}   // namespace Strategies
