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
#include <limits>
#include <span>

namespace Strategies {

// ---- bodies -----------------------------------------------------------------------------------------

/// [Strategy, VOSK, Physics] Gives the current velocity of the body that an input gives.
struct GetRigidbody2DVelocity final
    : ValueNode<GetRigidbody2DVelocity, [](RigidBody* body) { return glm::vec2(Require(body).Velocity()); },
                "Rigidbody2D"> {
    static constexpr std::string_view title = "Get Rigidbody2D Velocity";
};

static RigidBody* BodyOf(const Entity& entity) {
    const auto* const provider = entity.GetComponent<Rigidbody2DProviderComponent>();
    return provider ? provider->Get() : nullptr;
}

static void MoveInDirection(Entity& self, Lazy<glm::vec2> direction, Lazy<float> speed) {
    if (auto* const body = BodyOf(self)) body->SetVelocity(direction() * speed());
}
/// [Strategy, VOSK, Physics, Movement] Moves the running entity's body, if it has one, at Direction times Speed.
struct SetVelocityToRigidbody2D final : StepNode<SetVelocityToRigidbody2D, MoveInDirection, "Direction", "Speed"> {
    static constexpr std::string_view title = "Set Velocity to Rigidbody2D";
};

static void SetVelocity(Entity& self, Lazy<glm::vec2> velocity) {
    if (auto* const body = BodyOf(self)) body->SetVelocity(velocity());
}
/// [Strategy, VOSK, Physics, Movement] Moves the running entity's body, if it has one, at Velocity.
struct SetVelocityToRigidbody2DVector2 final : StepNode<SetVelocityToRigidbody2DVector2, SetVelocity, "Velocity"> {
    static constexpr std::string_view title = "Set Velocity to Rigidbody2D Vector2";
};

// ---- 2D queries -------------------------------------------------------------------------------------

static int LayersOf(Entity* entity) {
    return std::bit_cast<int>(ComponentOf<PhysicLayerMaskComponent>(Require(entity)).LayerMask.bits);
}
/// [Strategy, VOSK, Physics] Gives an entity's layer mask as an int, for GetClosestTargetByPhysic2D.
struct GetPhysicLayerMaskFromComponent final : ValueNode<GetPhysicLayerMaskFromComponent, LayersOf, "Entity"> {};

static Entity* FindClosestInCircle(const FilterNode* filter, glm::vec3 from, float radius, int layers) {
    std::array<Collider*, 8> colliders;   // further hits are ignored
    return VOSKPhysicHelper::TryGetClosestEntity2D(colliders, filter->Include, from, radius,
                                                   {std::bit_cast<std::uint32_t>(layers)});
}
/// [Strategy, VOSK, Physics] Gives the nearest entity that has a collider within a circle and the filter's Include
/// components.
struct GetClosestTargetByPhysic2D final
    : ValueNode<GetClosestTargetByPhysic2D, FindClosestInCircle, "FilterNode", "FromPosition", "Radius", "LayerMask"> {
};

// ---- 3D sphere queries, which list an entity once for each collider hit -----------------------------

namespace {

bool MatchesFilter(const Entity& entity, const std::optional<const FilterNode*>& filter) {
    return !filter || (entity.ContainsMask((*filter)->Include) && !entity.ContainsAnyFromMask((*filter)->Exclude));
}

template <class Context>
const EntityList* Collect(Entity& self, int count, const Solid& sphere, const glm::vec3& direction,
                          std::optional<const FilterNode*> filter) {
    Context& context = self.GetOrAddComponent<Context>();
    context.CheckCount(count);
    context.Entities.ClearFast();
    constexpr float endless = std::numeric_limits<float>::infinity();
    std::span colliders(context.Colliders);   // its size is the limit; a query would let the vector itself grow
    const std::size_t hits = Physics::Current().space.Cast(sphere, direction, endless, {}, colliders);
    for (const Collider3D* const hit : colliders.first(hits)) {
        const Actor* const actor = TryGetActorFromCollision(*hit);
        if (Runhost::IsAlive(actor) && MatchesFilter(*actor->Entity(), filter)) context.Entities.Add(actor->Entity());
    }
    return &context.Entities;
}

const EntityList* OverlapSphere(Entity& self, int count, glm::vec3 centre, float radius,
                                std::optional<const FilterNode*> filter) {
    return Collect<OverlapSphereCastContext>(self, count, {.centre = centre, .radius = radius}, {}, filter);
}

const EntityList* CastSphere(Entity& self, int count, glm::vec3 from, float radius, glm::vec3 direction,
                             std::optional<const FilterNode*> filter) {
    return Collect<SphereCastContext>(self, count, {.centre = from, .radius = radius}, direction, filter);
}

}   // namespace

/// [Strategy, VOSK, Physics] Lists the entities whose 3D colliders overlap a sphere.
struct GetEntitiesOverlapSphereCast final
    : ValueNode<GetEntitiesOverlapSphereCast, OverlapSphere, "TargetsCount", "PointOfCast", "RadiusOfCast", "Filter"> {
};

/// [Strategy, VOSK, Physics] Lists the entities whose 3D colliders a sphere hits when swept along Direction.
struct GetEntitiesBySphereCast final : ValueNode<GetEntitiesBySphereCast, CastSphere, "TargetsCount", "PointOfCast",
                                                 "RadiusOfCast", "Direction", "Filter"> {};

}   // namespace Strategies
