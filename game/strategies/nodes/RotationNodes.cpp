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

// The rotation that looks at the target; empty if there is no direction to turn to.
std::optional<glm::quat> Facing(const glm::vec3& from, const Entity& target, bool staysUpright) {
    glm::vec3 direction = TransformOf(target).Position() - from;
    if (staysUpright) direction.y = 0;
    if (glm::dot(direction, direction) < 1e-12f) return std::nullopt;
    // Close to the vertical, glm's quaternion is too short.
    return glm::normalize(glm::quatLookAtLH(glm::normalize(direction), glm::vec3(0, 1, 0)));
}

}   // namespace

static void Face(Entity* target, Transform* turned, Setting<bool, true> staysUpright) {
    if (const auto goal = Facing(Require(turned).Position(), Require(target), staysUpright)) turned->SetRotation(*goal);
}
/// [Strategy, VOSK, Movement] Turns a transform at once so that its z axis points at the target.
struct RotateInstantNode final : StepNode<RotateInstantNode, Face, "Target", "TransformToRotate", "FixYAxis"> {};

static void TurnTo(Entity& self, Entity* target, float degreesPerSecond, std::optional<Transform*> source,
                   Setting<bool, true> staysUpright) {
    Transform& turned = source ? Require(*source) : TransformOf(self);
    const auto goal = Facing(turned.Position(), Require(target), staysUpright);
    if (!goal) return;
    const float cosHalfAngle = std::min(std::abs(glm::dot(turned.Rotation(), *goal)), 1.f);
    const float angle = glm::degrees(2 * std::acos(cosHalfAngle));
    const float step = degreesPerSecond * foundation::Clock::DeltaTime();
    const bool reachesGoal = cosHalfAngle > 0.999999f || step >= angle;
    turned.SetRotation(reachesGoal ? *goal : glm::slerp(turned.Rotation(), *goal, step / angle));
}
/// [Strategy, VOSK, Movement] Turns a transform's z axis towards the target by one frame of RotationSpeed, in degrees a
/// second.
struct RotateToTargetNode final
    : StepNode<RotateToTargetNode, TurnTo, "Target", "RotationSpeed", "TransformSource", "FixYAxis"> {};

// Whether a RotateToTargetNode with the same inputs has reached its goal.
static bool IsFacing(Entity& self, Entity* target, std::optional<Transform*> source) {
    const Transform& turned = source ? Require(*source) : TransformOf(self);
    const glm::vec3 direction = TransformOf(Require(target)).Position() - turned.Position();
    const glm::vec3 forward = turned.Rotation() * glm::vec3(0, 0, 1);
    return glm::length(direction) < 1e-15f || Helpers::VectorExtensions::Angle(forward, direction) < 0.05;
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
    const glm::vec2 direction = target - rotator.Position();
    const float angle = glm::degrees(std::atan2(direction.y, direction.x));
    SetAngle(rotator, limits ? std::max(limits->Min, std::min(angle, limits->Max)) : angle);
}
/// [Strategy, Weapon] Aims the weapon's rotator at a point at once, within AngleRange if that is connected.
struct InstantRotateToPoint final : StepNode<InstantRotateToPoint, AimAt, "Target", "AngleRange"> {
    static constexpr std::string_view title = "Instant Rotate To Target";
};

/// [Strategy, Weapon] Turns the weapon's rotator towards its current target by one frame of its "RotationSpeed"
/// counter. The rotation is complete within 2 degrees.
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
        const glm::vec2 direction = AimPointOf(*target) - rotator.Position(), right = rotator.Right();
        // From -180 to 180 degrees, counter-clockwise when positive.
        const float turn =
            glm::degrees(std::atan2(right.x * direction.y - right.y * direction.x, glm::dot(right, direction)));
        if (std::abs(turn) < 2) return RotationComplete->Execute(entity);
        const float step = ComponentOf<CountersHolderComponent>(entity).GetFloatValue(Identifiers::RotationSpeed) *
                           foundation::Clock::DeltaTime();
        SetAngle(rotator, rotator.EulerAngles().z + std::copysign(std::min(std::abs(turn), step), turn));
        RotationInProgress->Execute(entity);
    }
};

}   // namespace Strategies
