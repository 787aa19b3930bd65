// Nodes that query entities by their components, and pick from filters and lists.
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

#include <limits>

#include <glm/geometric.hpp>

namespace Strategies {

static EntitiesFilter* FindEntities(Entity& self, Setting<Filter, nothing> include, Setting<Filter, nothing> exclude,
                                    Setting<bool, false> forceUpdate) {
    EntitiesFilter& entities = self.World->GetFilter(include, exclude);
    if (forceUpdate) entities.ForceUpdateFilter();
    return &entities;
}
/// [Strategy, VOSK, UniversalNodes] Gives the world's cached filter. With ForceUpdate it includes changes made earlier
/// in this frame.
struct GetEntitiesFilterNode final
    : ValueNode<GetEntitiesFilterNode, FindEntities, "Include", "Exclude", "ForceUpdate"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the number of entities in a filter.
struct GetEntitiesFilterCountNode final
    : ValueNode<GetEntitiesFilterCountNode, [](EntitiesFilter* entities) { return entities->Count(); }, "Filter"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the first entity of a filter, or none if it is empty.
struct GetFirstOrDefaultFromFilter final
    : ValueNode<GetFirstOrDefaultFromFilter, [](EntitiesFilter* entities) { return entities->FirstOrDefault(); },
                "Filter"> {};

/// [Strategy, VOSK, Strategy] this node return random entity from entities filter
struct GetRandomEntityFromEntitiesFilter final
    : ValueNode<GetRandomEntityFromEntitiesFilter,
                [](EntitiesFilter* entities) { return DrawRandom(*entities, [](const Entity&) { return true; }); },
                "In"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the length of a list of entities, such as the result of a query node.
struct GetVoskListEntityCountNode final
    : ValueNode<GetVoskListEntityCountNode, [](const EntityList* list) { return list->Count(); }, "In"> {
    static constexpr std::string_view title = "GetVoskListCountNode";
};

/// [Strategy, VOSK, UniversalNodes] Picks an entity from a list uniformly at random, or none if it is empty.
struct GetRandomFromEntitiesListNode final
    : ValueNode<GetRandomFromEntitiesListNode,
                [](const EntityList* list) {
                    return list->Count() > 0 ? (*list)[foundation::Random::Range(0, list->Count())] : nullptr;
                },
                "In"> {};

static Entity* FindClosest(const EntityList* list, glm::vec3 position) {
    Entity* closest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (Entity* const entity : *list) {
        const glm::vec3 way = TransformOf(*entity).Position() - position;
        if (glm::dot(way, way) >= best) continue;
        best = glm::dot(way, way);
        closest = entity;
    }
    return closest;
}
/// [Strategy, VOSK, UniversalNodes] Gives the listed entity nearest to a position; on a tie, the earlier one.
struct GetClosestEntityFromVoskList final : ValueNode<GetClosestEntityFromVoskList, FindClosest, "List", "Position"> {};

}   // namespace Strategies
