// Nodes that look at entities and their components, and choose among them.
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

#include <limits>

#include <glm/geometric.hpp>

namespace Strategies {

struct GetStrategyOwner final : ValueNode<GetStrategyOwner, [](Entity& self) { return &self; }> {};

// ---- alive? -----------------------------------------------------------------------------------------

struct IsEntityAlive final
    : TestNode<IsEntityAlive, [](EntityOrNone entity) { return Core::IsAlive(entity); }, "OptionalEntity"> {};
struct IsEntityAliveAndNotDead final
    : TestNode<IsEntityAliveAndNotDead, [](EntityOrNone entity) { return IsAliveAndNotDead(entity.entity); },
               "AdditionalNode"> {};

struct AliveEntityCheckAlive final
    : TestNode<AliveEntityCheckAlive, [](std::optional<AliveEntity> link) { return link && link->IsAlive(); },
               "AliveEntity"> {};
struct AliveEntityCheckAliveAndNotDead final
    : TestNode<AliveEntityCheckAliveAndNotDead,
               [](std::optional<AliveEntity> link) { return link && IsAliveAndNotDead(*link); }, "AliveEntity"> {};

// Gives the entity, and can be executed to ask whether it lives.
class CheckGenericEntityAlive final : public NodeOf<CheckGenericEntityAlive, GenericNode<Entity*>>,
                                      public IDecisionNode {
public:
    using Self = CheckGenericEntityAlive;
    static FieldTable Fields() { return FieldsWith<&Self::Input, &Self::InEntity, &Self::Positive, &Self::Negative>(); }
    Entity* Value(Entity& entity) const override { return InEntity->Value(entity); }
    void Execute(Entity& entity) const override {
        (Core::IsAlive(InEntity->Value(entity)) ? Positive : Negative)->Execute(entity);
    }

    SourceLink Input;
    ValueInput<Entity*> InEntity;
    Output Positive, Negative;
};

// ---- components -------------------------------------------------------------------------------------

static bool HasComponent(EntityOrNone entity, Setting<ComponentMask> type) {
    return entity && entity.entity->ContainsMask(type.value);
}
struct IsHaveComponentNode final : TestNode<IsHaveComponentNode, HasComponent, "OptionalTarget", "ComponentMask"> {
    static constexpr std::string_view title = "Is Have Component";
};
struct IsHaveWorldSingleComponentNode final
    : TestNode<IsHaveWorldSingleComponentNode,
               [](Entity& self, Setting<ComponentMask> type) { return self.World->IsHaveSingleComponent(type.value); },
               "ComponentMask"> {
    static constexpr std::string_view title = "Is Have World Single Component";
};

static Entity* OwnerOfSingle(Entity& self, Setting<ComponentMask> type) {
    return self.World->GetEntityBySingleComponent(type.value);
}
struct GetEntityBySingleComponent final : ValueNode<GetEntityBySingleComponent, OwnerOfSingle, "ComponentID"> {};

struct GetOrAddComponentNode final
    : StepNode<GetOrAddComponentNode,
               [](Entity& entity, Setting<ComponentMask> type) {
                   if (!entity.ContainsMask(type.value))
                       entity.AddComponent(TypesMap::GetComponentFromFactory(type.value));
               },
               "AdditionalEntity", "ComponentIndex"> {};
struct RemoveComponentNode final
    : StepNode<RemoveComponentNode,
               [](Entity& entity, Setting<ComponentMask> type) { entity.RemoveComponent(type.value); },
               "OptionalTarget", "ComponentMask"> {
    static constexpr std::string_view title = "Remove Component";
};

// ---- many entities ----------------------------------------------------------------------------------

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
