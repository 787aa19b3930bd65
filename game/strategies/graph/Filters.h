// Component types and queries for them, as graphs and predicates name them.
#pragma once

#include "foundation/Random.h"
#include "framework/core/Filter.h"
#include "framework/core/collections/VOSKList.h"
#include "game/strategies/graph/Node.h"

#include <cstdint>

namespace Strategies {

// A component type. Data files give its name.
struct ComponentMask {
    std::int32_t typeHash = 0;
    operator std::int32_t() const { return typeHash; }
};

using EntityList = VOSKList<Entity*>;   // valid for the current frame only

/// [Strategy, VOSK, UniversalNodes] The components that an entity must have and must lack. Targeting and physics nodes
/// take it as an input.
class FilterNode final : public NodeOf<FilterNode, GenericNode<const FilterNode*>> {
public:
    static FieldTable Fields() { return FieldsWith<&FilterNode::Include, &FilterNode::Exclude>(); }
    const FilterNode* Value(Entity&) const override { return this; }

    Filter Include, Exclude;
};

EntitiesFilter& EntitiesOf(const Entity& self, const FilterNode& filter);   // in the world of `self`

// Picks one of the matching entities uniformly at random; null if none matches.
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

template <> struct foundation::ValueCodec<VOSKFramework::Core::Filter> {   // a list of component names
    static void Read(const Json& json, VOSKFramework::Core::Filter& value, const Where& where);
    static Json Write(const VOSKFramework::Core::Filter& value);
};
