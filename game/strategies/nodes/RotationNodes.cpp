// Nodes that turn a unit or a weapon towards its target.
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "game/strategies/graph/RuleNodes.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

namespace Strategies {

// ---- turn towards an entity, forward along z --------------------------------------------------------

namespace {

// None when there is no way to look, or only up or down.
std::optional<glm::quat> Facing(const glm::vec3& from, const Entity& target, bool staysUpright) {
    glm::vec3 way = TransformOf(target).Position() - from;
    if (staysUpright) way.y = 0;
    if (way.x * way.x + way.z * way.z < 1e-12f) return std::nullopt;
    return glm::quatLookAtLH(glm::normalize(way), glm::vec3(0, 1, 0));
}

}   // namespace

static void Face(Entity* target, Transform* turned, Setting<bool, true> staysUpright) {
    if (const auto goal = Facing(Require(turned).Position(), Require(target), staysUpright)) turned->SetRotation(*goal);
}
struct RotateInstantNode final : StepNode<RotateInstantNode, Face, "Target", "TransformToRotate", "FixYAxis"> {};

// By one frame's step.
static void TurnTo(Entity& self, Entity* target, float degreesPerSecond, std::optional<Transform*> source,
                   Setting<bool, true> staysUpright) {
    Transform& turned = source ? Require(*source) : TransformOf(self);
    const auto goal = Facing(turned.Position(), Require(target), staysUpright);
    if (!goal) return;
    const float likeness = std::min(std::abs(glm::dot(turned.Rotation(), *goal)), 1.f);
    const float angle = glm::degrees(2 * std::acos(likeness));
    const float step = degreesPerSecond * foundation::Clock::DeltaTime();
    const bool isThere = likeness > 0.999999f || step >= angle;
    turned.SetRotation(isThere ? *goal : glm::slerp(turned.Rotation(), *goal, step / angle));
}
struct RotateToTargetNode final
    : StepNode<RotateToTargetNode, TurnTo, "Target", "RotationSpeed", "TransformSource", "FixYAxis"> {};

// Whether the node above has reached its goal.
static bool IsFacing(Entity& self, Entity* target, std::optional<Transform*> source) {
    const Transform& turned = source ? Require(*source) : TransformOf(self);
    const glm::vec3 way = TransformOf(Require(target)).Position() - turned.Position();
    const glm::vec3 forward = turned.Rotation() * glm::vec3(0, 0, 1);
    return glm::length(way) < 1e-15f || Helpers::VectorExtensions::Angle(forward, way) < 0.05;
}
struct IsRotatingComplete final : ValueNode<IsRotatingComplete, IsFacing, "Target", "TransformSource"> {};

// ---- turn a weapon, in the plane --------------------------------------------------------------------

namespace {

Transform& RotatorOf(const Entity& weapon) {
    return Require(ComponentOf<WeaponRotatorProviderComponent>(weapon).Get()).GetTransform();
}

void SetAngle(Transform& rotator, float degrees) {
    const glm::vec3 angles = rotator.EulerAngles();
    rotator.SetEulerAngles({angles.x, angles.y, degrees});
}

}   // namespace

static void AimAt(Entity& self, glm::vec3 target, std::optional<Helpers::Range> limits) {
    Transform& rotator = RotatorOf(self);
    const glm::vec2 way = target - rotator.Position();
    const float angle = glm::degrees(std::atan2(way.y, way.x));
    SetAngle(rotator, limits ? std::max(limits->Min, std::min(angle, limits->Max)) : angle);
}
struct InstantRotateToPoint final : StepNode<InstantRotateToPoint, AimAt, "Target", "AngleRange"> {
    static constexpr std::string_view title = "Instant Rotate To Target";
};

// Towards the weapon's current target, by one frame's step of its counter "RotationSpeed".
class RotatingToTarget final : public NodeOf<RotatingToTarget, LogNode> {
public:
    static constexpr std::string_view title = "Rotate To Target";
    static FieldTable Fields() {
        return FieldsWith<&RotatingToTarget::Input, &RotatingToTarget::RotationInProgress,
                          &RotatingToTarget::RotationComplete, &RotatingToTarget::NoTarget>();
    }

    SourceLink Input;
    Output RotationInProgress, RotationComplete, NoTarget;

protected:
    void Run(Entity& entity) const override {
        const Entity* const target = entity.GetOrAddComponent<CurrentAttackTargetComponent>().CurrentTarget.Get();
        if (!target) return NoTarget->Execute(entity);
        Transform& rotator = RotatorOf(entity);
        const glm::vec2 way = AimPointOf(*target) - rotator.Position(), right = rotator.Right();
        // From -180 to 180 degrees, to the left when positive.
        const float turn = glm::degrees(std::atan2(right.x * way.y - right.y * way.x, glm::dot(right, way)));
        if (std::abs(turn) < 2) return RotationComplete->Execute(entity);
        const float step = ComponentOf<CountersHolderComponent>(entity).GetFloatValue(Identifiers::RotationSpeed) *
                           foundation::Clock::DeltaTime();
        SetAngle(rotator, rotator.EulerAngles().z + std::copysign(std::min(std::abs(turn), step), turn));
        RotationInProgress->Execute(entity);
    }
};

}   // namespace Strategies
