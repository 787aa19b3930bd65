// Nodes that choose whom a weapon attacks. The road runs along x, and distances are measured along it.
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// How far to the right of the place the entity stands.
float WayTo(const Entity& entity, const glm::vec3& from) { return TransformOf(entity).Position().x - from.x; }

// Only to the right: whoever stands behind the place is in range, however far.
Entity* PickInRange(EntitiesFilter& entities, const glm::vec3& from, float distance) {
    Entity* const picked = DrawRandom(entities, [&](const Entity& entity) { return WayTo(entity, from) < distance; });
    if (picked && picked->ID != "Enemy(Clone)") VOSKDebug::LogDebug("Random result = " + picked->ID);
    return picked;
}

}   // namespace

static Entity* FindClosest(Entity& self, const FilterNode* filter, glm::vec3 from, float distance) {
    EntitiesFilter& entities = EntitiesOf(self, *filter);
    entities.ForceUpdateFilter();
    Entity* closest = nullptr;
    float best = distance * distance;
    for (Entity& entity : entities) {
        const float way = WayTo(entity, from);
        if (way * way >= best) continue;
        best = way * way;
        closest = &entity;
    }
    return closest;
}
struct GetClosestTargetByXPosition final
    : ValueNode<GetClosestTargetByXPosition, FindClosest, "FilterNode", "FromPosition", "AttackDistance"> {};

// The list is the node's own, for the next call to fill again.
class GetTargetsByXPositionInRange final : public NodeOf<GetTargetsByXPositionInRange, GenericNode<const EntityList*>> {
public:
    using Self = GetTargetsByXPositionInRange;
    static FieldTable Fields() { return FieldsWith<&Self::FilterNode, &Self::FromPosition, &Self::AttackDistance>(); }

    const EntityList* Value(Entity& entity) const override {
        const glm::vec3 from = FromPosition->Value(entity);
        const float distance = AttackDistance->Value(entity);
        targetsInDistance.Clear();
        for (Entity& target : EntitiesOf(entity, *FilterNode->Value(entity))) {
            const float way = WayTo(target, from);
            if (way * way < distance * distance) targetsInDistance.Add(&target);
        }
        return &targetsInDistance;
    }

    ValueInput<const Strategies::FilterNode*> FilterNode;
    ValueInput<glm::vec3> FromPosition;
    ValueInput<float> AttackDistance;

private:
    mutable EntityList targetsInDistance{16};
};

static Entity* FindAny(Entity& self, const FilterNode* filter, glm::vec3 from, float distance) {
    EntitiesFilter& entities = EntitiesOf(self, *filter);
    entities.ForceUpdateFilter();
    return PickInRange(entities, from, distance);
}
struct GetRandomTargetInRange final
    : ValueNode<GetRandomTargetInRange, FindAny, "FilterNode", "FromPosition", "AttackDistance"> {
    static constexpr std::string_view title = "Get Random Target In Range";
};

// ---- the target that a weapon keeps -----------------------------------------------------------------

static bool TakeAny(Entity& self, EntitiesFilter* entities, glm::vec3 from, float distance) {
    Entity* const target = PickInRange(*entities, from, distance);
    ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget = target;
    return target != nullptr;
}
struct TrySetCurrentAttackTargetInRange final
    : TestNode<TrySetCurrentAttackTargetInRange, TakeAny, "Filter", "FromPosition", "AttackDistance"> {
    static constexpr std::string_view title = "Try Set Current Attack Target In Range";
};

static void Take(Entity& self, Entity* target) {
    ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget = Core::IsAlive(target) ? target : nullptr;
}
struct SetCurrentAttackTarget final : StepNode<SetCurrentAttackTarget, Take, "Target"> {};

struct CurrentAttackTargetComponentGetCurrentTarget final
    : ValueNode<CurrentAttackTargetComponentGetCurrentTarget,
                [](Entity& self) { return ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget.Get(); }> {};

}   // namespace Strategies
