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
struct GetEntitiesFilterNode final
    : ValueNode<GetEntitiesFilterNode, FindEntities, "Include", "Exclude", "ForceUpdate"> {};
struct GetEntitiesFilterCountNode final
    : ValueNode<GetEntitiesFilterCountNode, [](EntitiesFilter* entities) { return entities->Count(); }, "Filter"> {};
struct GetFirstOrDefaultFromFilter final
    : ValueNode<GetFirstOrDefaultFromFilter, [](EntitiesFilter* entities) { return entities->FirstOrDefault(); },
                "Filter"> {};
struct GetRandomEntityFromEntitiesFilter final
    : ValueNode<GetRandomEntityFromEntitiesFilter,
                [](EntitiesFilter* entities) { return DrawRandom(*entities, [](const Entity&) { return true; }); },
                "In"> {};

struct GetVoskListEntityCountNode final
    : ValueNode<GetVoskListEntityCountNode, [](const EntityList* list) { return list->Count(); }, "In"> {
    static constexpr std::string_view title = "GetVoskListCountNode";
};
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
struct GetClosestEntityFromVoskList final : ValueNode<GetClosestEntityFromVoskList, FindClosest, "List", "Position"> {};

}   // namespace Strategies
