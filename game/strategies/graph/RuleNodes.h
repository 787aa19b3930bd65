// Most nodes are one declaration: a name, a rule, and what the rule takes, under the names that graph files use.
//
//     struct GetSquareFloat final : ValueNode<GetSquareFloat, [](float a) { return a * a; }, "A"> {};
//
// ValueNode gives what its rule returns. StepNode goes on when its rule has run, FinalNode doesn't, and TestNode goes
// on with Positive or Negative. The rule's parameters say what can be connected or set:
//
//     float, Entity*, glm::vec3 ...   a value node, asked before the rule runs, in the order of the parameters
//     std::optional<float>            the same, empty when nothing is connected
//     Lazy<float>                     asked only when the rule calls it
//     Entity&                         the entity that a node gives; the running one when nothing is connected
//     EntityOrNone                    the same, but a node may give none
//     Setting<Filter>                 no link, but a value that the file must set
//     Setting<bool, true>             one that it may leave out; so are Setting<Filter, nothing> and
//                                     Setting<std::string, Literal("Debug")>
//
// Every parameter has a name, except that a leading Entity& without one is the running entity. A rule of one expression
// may be a lambda; a longer one is a named function.
#pragma once

#include "game/strategies/graph/Node.h"
#include "game/strategies/graph/Require.h"

#include <algorithm>
#include <cstddef>
#include <functional>
#include <optional>
#include <tuple>
#include <type_traits>
#include <utility>

namespace Strategies {

template <class T> class Lazy {
public:
    Lazy(const OptionalValueInput<T>& input, Entity& self) : input(input), self(self) {}
    T operator()() const { return input->Value(self); }

private:
    const OptionalValueInput<T>& input;
    Entity& self;
};

struct EntityOrNone {
    Entity* entity = nullptr;
    operator Entity*() const { return entity; }
};

// A string literal as a template argument.
template <std::size_t size> struct Literal {
    consteval Literal(const char (&literal)[size]) { std::copy_n(literal, size, text); }
    constexpr operator std::string() const { return text; }
    char text[size];
};

inline constexpr struct Nothing {
} nothing;
template <class T, auto byDefault = nullptr> struct Setting {
    const T& value;
    operator const T&() const { return value; }
    const T* operator->() const { return &value; }
};

namespace StrategiesExtentions {
inline Entity* Get(const OptionalValueInput<Entity*>& node, Entity& self) { return node ? node->Value(self) : &self; }
}   // namespace StrategiesExtentions

// ---- what a node keeps for each parameter of its rule -----------------------------------------------

template <class T> struct LinkPort {
    using Field = OptionalValueInput<T>;
    static Field Default() { return {}; }
    static constexpr bool isNeeded = false;
};
template <class Parameter> struct Port : LinkPort<Parameter> {
    static constexpr bool isNeeded = true;
    static Parameter Read(const OptionalValueInput<Parameter>& link, Entity& self) { return link->Value(self); }
};
template <class T> struct Port<Lazy<T>> : LinkPort<T> {
    static constexpr bool isNeeded = true;
    static Lazy<T> Read(const OptionalValueInput<T>& link, Entity& self) { return {link, self}; }
};
template <class T> struct Port<std::optional<T>> : LinkPort<T> {
    static std::optional<T> Read(const OptionalValueInput<T>& link, Entity& self) {
        return link ? std::optional<T>(link->Value(self)) : std::nullopt;
    }
};
template <> struct Port<EntityOrNone> : LinkPort<Entity*> {
    static EntityOrNone Read(const Field& link, Entity& self) { return {StrategiesExtentions::Get(link, self)}; }
};
template <> struct Port<Entity&> : LinkPort<Entity*> {
    static Entity& Read(const Field& link, Entity& self) { return Require(StrategiesExtentions::Get(link, self)); }
};
template <class T, auto byDefault> struct Port<Setting<T, byDefault>> {
    using Field = T;
    static constexpr bool isNeeded = std::is_same_v<decltype(byDefault), std::nullptr_t>;
    static T Default() {
        if constexpr (isNeeded || std::is_same_v<decltype(byDefault), Nothing>)
            return T();
        else
            return byDefault;
    }
    static Setting<T, byDefault> Read(const T& value, Entity&) { return {value}; }
};

// ---- the forms --------------------------------------------------------------------------------------

template <class Type> std::type_identity<Type> TypeOf(const std::function<Type>&);
template <auto rule> using Signature = typename decltype(TypeOf(std::function(rule)))::type;
template <auto rule> using ResultOf = typename decltype(std::function(rule))::result_type;

// No file could connect a port without a name.
template <class... Parameters> consteval bool NamesEveryPort(std::size_t names) {
    using First = std::tuple_element_t<0, std::tuple<Parameters..., void*>>;
    return names == sizeof...(Parameters) || (names + 1 == sizeof...(Parameters) && std::is_same_v<First, Entity&>);
}

template <class Self, class Base, auto rule, class Signature, Literal... names> class RuleNode;

template <class Self, class Base, auto rule, class Result, class... Parameters, Literal... names>
class RuleNode<Self, Base, rule, Result(Parameters...), names...> : public NodeOf<Self, Base> {
public:
    static FieldTable Fields() { return Rows(std::make_index_sequence<sizeof...(names)>()); }

protected:
    Result Apply(Entity& self) const { return Apply(self, std::index_sequence_for<Parameters...>()); }
    // What the file has connected or set for the rule's parameter of this index.
    template <std::size_t place> const auto& PortAt() const { return std::get<place>(ports); }

private:
    static_assert(NamesEveryPort<Parameters...>(sizeof...(names)),
                  "every parameter of a rule needs a port name, except for a leading Entity&");
    static constexpr std::size_t unnamed = sizeof...(Parameters) - sizeof...(names);
    using Ports = std::tuple<typename Port<Parameters>::Field...>;

    template <std::size_t... places> Result Apply(Entity& self, std::index_sequence<places...>) const {
        const std::tuple<Parameters...> arguments{
            Port<Parameters>::Read(std::get<places>(ports), self)...};   // braces fix the order of evaluation
        return std::apply(rule, arguments);
    }

    template <std::size_t... places> static FieldTable Rows(std::index_sequence<places...>) {
        static constexpr foundation::FieldRow rows[] = {foundation::BaseFields<Self, Base>(),
                                                        Row<unnamed + places>(names.text)...};
        return rows;
    }
    template <std::size_t place> static constexpr foundation::FieldRow Row(std::string_view name) {
        return {.name = name,
                .codec = &foundation::codecOf<std::tuple_element_t<place, Ports>>,
                .member = [](void* node) -> void* { return &std::get<place>(static_cast<Self*>(node)->ports); },
                .isNeeded = Port<std::tuple_element_t<place, std::tuple<Parameters...>>>::isNeeded};
    }

    Ports ports{Port<Parameters>::Default()...};
};

template <class Self, auto rule, Literal... names>
class ValueNode : public RuleNode<Self, GenericNode<ResultOf<rule>>, rule, Signature<rule>, names...> {
public:
    ResultOf<rule> Value(Entity& entity) const override { return this->Apply(entity); }
};

template <class Self, auto rule, Literal... names>
class StepNode : public RuleNode<Self, InterDecision, rule, Signature<rule>, names...> {
protected:
    void Run(Entity& entity) const override {
        this->Apply(entity);
        this->Next->Execute(entity);
    }
};

template <class Self, auto rule, Literal... names>
class FinalNode : public RuleNode<Self, FinalDecision, rule, Signature<rule>, names...> {
protected:
    void Run(Entity& entity) const override { this->Apply(entity); }
};

template <class Self, auto rule, Literal... names>
class TestNode : public RuleNode<Self, DilemmaDecision, rule, Signature<rule>, names...> {
protected:
    void Run(Entity& entity) const override {
        (this->Apply(entity) ? this->Positive : this->Negative)->Execute(entity);
    }
};

}   // namespace Strategies
