// A predicate that tests a single component of the default world. It is false while the world has no such component.
// If the rule takes a second parameter, designers set it as "value".
#pragma once

#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/Names.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Predicates {

template <class Self, auto rule, class Signature = Strategies::Signature<rule>> struct WorldPredicate;

template <class Self, auto rule, class Component>
struct WorldPredicate<Self, rule, bool(const Component&)> : PredicateOf<Self> {
    bool IsReady(Entity*, Entity*) const override {
        const auto* const component = EntityManager::GetSingleComponent<Component>();
        return component && rule(*component);
    }
};

template <class Self, auto rule, class Component, class T>
struct WorldPredicate<Self, rule, bool(const Component&, T)> : PredicateOf<Self> {
    static FieldTable Fields() { return foundation::TableOf<&WorldPredicate::value>(); }
    bool IsReady(Entity*, Entity*) const override {
        const auto* const component = EntityManager::GetSingleComponent<Component>();
        return component && rule(*component, value);
    }
    T value{};
};

}   // namespace Predicates
