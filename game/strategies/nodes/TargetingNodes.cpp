// Nodes that choose whom a weapon attacks. The road runs along x, and distances are measured along it.
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// The signed distance along x from `from` to the entity.
float OffsetX(const Entity& entity, const glm::vec3& from) { return TransformOf(entity).Position().x - from.x; }

// The range is limited only to the right: an entity to the left of `from` is in range at any distance.
Entity* PickInRange(EntitiesFilter& entities, const glm::vec3& from, float distance) {
    Entity* const picked = DrawRandom(entities, [&](const Entity& entity) { return OffsetX(entity, from) < distance; });
    if (picked && picked->ID != "Enemy(Clone)") VOSKDebug::LogDebug("Random result = " + picked->ID);
    return picked;
}

}   // namespace

static Entity* FindClosestAlongX(Entity& self, const FilterNode* filter, glm::vec3 from, float distance) {
    EntitiesFilter& entities = EntitiesOf(self, *filter);
    entities.ForceUpdateFilter();
    Entity* closest = nullptr;
    float best = distance * distance;
    for (Entity& entity : entities) {
        const float offset = OffsetX(entity, from);
        if (offset * offset >= best) continue;
        best = offset * offset;
        closest = &entity;
    }
    return closest;
}
/// [Strategy, Weapon] Gives the entity nearest along the road, on either side, within AttackDistance; or none.
struct GetClosestTargetByXPosition final
    : ValueNode<GetClosestTargetByXPosition, FindClosestAlongX, "FilterNode", "FromPosition", "AttackDistance"> {};

/// [Strategy, Weapon] Lists the entities within AttackDistance on either side. The node owns the list, and its next
/// call overwrites it.
class GetTargetsByXPositionInRange final : public NodeOf<GetTargetsByXPositionInRange, GenericNode<const EntityList*>> {
public:
    using Self = GetTargetsByXPositionInRange;
    static FieldTable Fields() { return FieldsWith<&Self::FilterNode, &Self::FromPosition, &Self::AttackDistance>(); }

    const EntityList* Value(Entity& entity) const override {
        const glm::vec3 from = FromPosition->Value(entity);
        const float distance = AttackDistance->Value(entity);
        targetsInDistance.Clear();
        for (Entity& target : EntitiesOf(entity, *FilterNode->Value(entity))) {
            const float offset = OffsetX(target, from);
            if (offset * offset < distance * distance) targetsInDistance.Add(&target);
        }
        return &targetsInDistance;
    }

    ValueInput<const Strategies::FilterNode*> FilterNode;
    ValueInput<glm::vec3> FromPosition;
    ValueInput<float> AttackDistance;

private:
    mutable EntityList targetsInDistance{16};
};

static Entity* FindRandom(Entity& self, const FilterNode* filter, glm::vec3 from, float distance) {
    EntitiesFilter& entities = EntitiesOf(self, *filter);
    entities.ForceUpdateFilter();
    return PickInRange(entities, from, distance);
}
/// [Strategy, Weapon] Picks a random entity that is less than AttackDistance to the right, or none.
struct GetRandomTargetInRange final
    : ValueNode<GetRandomTargetInRange, FindRandom, "FilterNode", "FromPosition", "AttackDistance"> {
    static constexpr std::string_view title = "Get Random Target In Range";
};

// ---- the target that a weapon keeps -----------------------------------------------------------------

static bool SetRandomTarget(Entity& self, EntitiesFilter* entities, glm::vec3 from, float distance) {
    Entity* const target = PickInRange(*entities, from, distance);
    ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget = target;
    return target != nullptr;
}
struct TrySetCurrentAttackTargetInRange final
    : TestNode<TrySetCurrentAttackTargetInRange, SetRandomTarget, "Filter", "FromPosition", "AttackDistance"> {
    static constexpr std::string_view title = "Try Set Current Attack Target In Range";
};

static void SetTarget(Entity& self, Entity* target) {
    ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget = Core::IsAlive(target) ? target : nullptr;
}
struct SetCurrentAttackTarget final : StepNode<SetCurrentAttackTarget, SetTarget, "Target"> {};

struct CurrentAttackTargetComponentGetCurrentTarget final
    : ValueNode<CurrentAttackTargetComponentGetCurrentTarget,
                [](Entity& self) { return ComponentOf<CurrentAttackTargetComponent>(self).CurrentTarget.Get(); }> {};

}   // namespace Strategies
