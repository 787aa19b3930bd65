// Nodes that test for, add and remove a component of a type that the designer names.
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

// A file can only name a component that exists, but a packed graph may hold the hash of one that is gone.
static void CheckType(ComponentMask type) {
    if (!TypesMap::GetComponentInfo(type))
        VOSKDebug::LogError("is have component node contains wrong mask " + std::to_string(type));
}

static bool HasComponent(EntityOrNone entity, Setting<ComponentMask> type) {
    return entity && entity.entity->ContainsMask(type.value);
}
/// [Strategy, VOSK, UniversalNodes] Takes Positive if the entity exists and has a component of the type.
struct IsHaveComponentNode final : TestNode<IsHaveComponentNode, HasComponent, "OptionalTarget", "ComponentMask"> {
    static constexpr std::string_view title = "Is Have Component";
    void Init() override { CheckType(PortAt<1>()); }
};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if the running entity's world has a single component of the type.
struct IsHaveWorldSingleComponentNode final
    : TestNode<IsHaveWorldSingleComponentNode,
               [](Entity& self, Setting<ComponentMask> type) { return self.World->IsHaveSingleComponent(type.value); },
               "ComponentMask"> {
    static constexpr std::string_view title = "Is Have World Single Component";
    void Init() override { CheckType(PortAt<1>()); }
};

static Entity* OwnerOfSingle(Entity& self, Setting<ComponentMask> type) {
    return self.World->GetEntityBySingleComponent(type.value);
}
/// [Strategy, VOSK, UniversalNodes] Gives the owner of the world's single component of the type.
struct GetEntityBySingleComponent final : ValueNode<GetEntityBySingleComponent, OwnerOfSingle, "ComponentID"> {};

static void AddIfMissing(Entity& entity, Setting<ComponentMask> type) {
    if (Core::IsAlive(&entity) && !entity.ContainsMask(type.value))
        entity.AddComponent(TypesMap::GetComponentFromFactory(type.value));
}
/// [Strategy, VOSK, UniversalNodes] Adds a component with default values, unless the entity has one of the type or has
/// ended.
struct GetOrAddComponentNode final
    : StepNode<GetOrAddComponentNode, AddIfMissing, "AdditionalEntity", "ComponentIndex"> {};

/// [Strategy, VOSK, UniversalNodes] Removes the entity's component of the type, if it has one.
struct RemoveComponentNode final
    : StepNode<RemoveComponentNode,
               [](Entity& entity, Setting<ComponentMask> type) { entity.RemoveComponent(type.value); },
               "OptionalTarget", "ComponentMask"> {
    static constexpr std::string_view title = "Remove Component";
    void Init() override { CheckType(PortAt<1>()); }
};

}   // namespace Strategies
