// Nodes that move bodies, and find entities by their colliders.
#include "Scripts/Components/Strategies/SphereCastContexts.h"
#include "engine/physics/Physics.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "framework/engine-binding/physics/VOSKPhysicHelper.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

#include <array>
#include <bit>

#include <glm/geometric.hpp>

namespace Strategies {

// ---- bodies -----------------------------------------------------------------------------------------

struct GetRigidbody2DVelocity final
    : ValueNode<GetRigidbody2DVelocity, [](RigidBody* body) { return glm::vec2(Require(body).Velocity()); },
                "Rigidbody2D"> {
    static constexpr std::string_view title = "Get Rigidbody2D Velocity";
};

static RigidBody* BodyOf(const Entity& entity) {
    const auto* const provider = entity.GetComponent<Rigidbody2DProviderComponent>();
    return provider ? provider->Get() : nullptr;
}

static void SetSpeed(Entity& self, Lazy<glm::vec2> direction, Lazy<float> speed) {
    if (auto* const body = BodyOf(self)) body->SetVelocity(direction() * speed());
}
struct SetVelocityToRigidbody2D final : StepNode<SetVelocityToRigidbody2D, SetSpeed, "Direction", "Speed"> {
    static constexpr std::string_view title = "Set Velocity to Rigidbody2D";
};

static void SetVelocity(Entity& self, Lazy<glm::vec2> velocity) {
    if (auto* const body = BodyOf(self)) body->SetVelocity(velocity());
}
struct SetVelocityToRigidbody2DVector2 final : StepNode<SetVelocityToRigidbody2DVector2, SetVelocity, "Velocity"> {
    static constexpr std::string_view title = "Set Velocity to Rigidbody2D Vector2";
};

// ---- found in the plane -----------------------------------------------------------------------------

static int LayersOf(Entity* entity) {
    return std::bit_cast<int>(ComponentOf<PhysicLayerMaskComponent>(Require(entity)).LayerMask.bits);
}
struct GetPhysicLayerMaskFromComponent final : ValueNode<GetPhysicLayerMaskFromComponent, LayersOf, "Entity"> {};

static Entity* FindClosest(const FilterNode* filter, glm::vec3 from, float radius, int layers) {
    std::array<Collider*, 8> colliders;   // no more are looked at
    return VOSKPhysicHelper::TryGetClosestEntity2D(colliders, filter->Include, from, radius,
                                                   {std::bit_cast<std::uint32_t>(layers)});
}
struct GetClosestTargetByPhysic2D final
    : ValueNode<GetClosestTargetByPhysic2D, FindClosest, "FilterNode", "FromPosition", "Radius", "LayerMask"> {};

// ---- found in space: those whose colliders a sphere meets, once for each collider -------------------

namespace {

bool Fits(const Entity& entity, const std::optional<const FilterNode*>& filter) {
    return !filter || (entity.ContainsMask((*filter)->Include) && !entity.ContainsAnyFromMask((*filter)->Exclude));
}

template <class Context>
const EntityList* Collect(Entity& self, int count, const Solid& sphere, const glm::vec3& way,
                          std::optional<const FilterNode*> filter) {
    Context& context = self.GetOrAddComponent<Context>();
    context.CheckCount(count);
    context.Entities.ClearFast();
    const std::size_t hits = Physics::Current().space.Cast(sphere, way, {}, context.Colliders);
    for (std::size_t i = 0; i < hits; ++i) {
        const Actor* const actor = TryGetActorFromCollision(*context.Colliders[i]);
        if (Runhost::IsAlive(actor) && Fits(*actor->Entity(), filter)) context.Entities.Add(actor->Entity());
    }
    return &context.Entities;
}

const EntityList* FindAround(Entity& self, int count, glm::vec3 centre, float radius,
                             std::optional<const FilterNode*> filter) {
    return Collect<OverlapSphereCastContext>(self, count, {.centre = centre, .radius = radius}, {}, filter);
}

const EntityList* FindOnWay(Entity& self, int count, glm::vec3 from, float radius, glm::vec3 direction,
                            std::optional<const FilterNode*> filter) {
    const float length = glm::length(direction);
    const glm::vec3 way = length > 0 ? direction * (10'000 / length) : direction;   // farther than anything stands
    return Collect<SphereCastContext>(self, count, {.centre = from, .radius = radius}, way, filter);
}

}   // namespace

struct GetEntitiesOverlapSphereCast final
    : ValueNode<GetEntitiesOverlapSphereCast, FindAround, "TargetsCount", "PointOfCast", "RadiusOfCast", "Filter"> {};
struct GetEntitiesBySphereCast final : ValueNode<GetEntitiesBySphereCast, FindOnWay, "TargetsCount", "PointOfCast",
                                                 "RadiusOfCast", "Direction", "Filter"> {};

}   // namespace Strategies
