// Component types and queries for them, as graphs and predicates name them.
#pragma once

#include "foundation/Random.h"
#include "framework/core/Filter.h"
#include "framework/core/collections/VOSKList.h"
#include "game/strategies/graph/Node.h"

#include <cstdint>

namespace Strategies {

// A type of component. In data it is the type's name.
struct ComponentMask {
    std::int32_t typeHash = 0;
    operator std::int32_t() const { return typeHash; }
};

using EntityList = VOSKList<Entity*>;   // of this frame

// Gives itself.
class FilterNode final : public NodeOf<FilterNode, GenericNode<const FilterNode*>> {
public:
    static FieldTable Fields() { return FieldsWith<&FilterNode::Include, &FilterNode::Exclude>(); }
    const FilterNode* Value(Entity&) const override { return this; }

    Filter Include, Exclude;
};

EntitiesFilter& EntitiesOf(const Entity& self, const FilterNode& filter);   // in its world

// Any of those that match, each as likely as the others; null when there is none.
template <class Matches> Entity* DrawRandom(EntitiesFilter& entities, Matches matches) {
    Entity* drawn = nullptr;
    int count = 0;
    for (Entity& entity : entities)
        if (matches(entity) && foundation::Random::Range(0, ++count) == 0) drawn = &entity;
    return drawn;
}

}   // namespace Strategies

template <> struct foundation::ValueCodec<Strategies::ComponentMask> {
    static void Read(const Json& json, Strategies::ComponentMask& value, const Where& where);
    static Json Write(const Strategies::ComponentMask& value);
};

template <> struct foundation::ValueCodec<VOSKFramework::Core::Filter> {   // a list of such names
    static void Read(const Json& json, VOSKFramework::Core::Filter& value, const Where& where);
    static Json Write(const VOSKFramework::Core::Filter& value);
};
