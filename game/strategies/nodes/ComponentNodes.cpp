// Nodes that test for, add and remove a component of a type that the designer names.
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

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

}   // namespace Strategies
