/*
 * Steers a dynamic body by forces in each physics step instead of setting its speed outright. The
 * excess of the leftward speed over the wanted one decides the step: above zero an impulse brakes,
 * otherwise a force pushes on. A unit stopped for an attack loses its horizontal speed, whether it
 * is told to move or not.
 */
#include "game/systems/Enemies/Movement/UnitMoveSystem.h"

#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <algorithm>

namespace Systems {

namespace {

constexpr float exceedRange = 100;   // a larger difference from the unit's speed does not push harder
constexpr float xAccelerationMultiplier = 0.5f;

}   // namespace

void UnitMoveSystem::InitAfterView() { rigidbody2D = Actor ? Actor->TryGetComponent<RigidBody>(true) : nullptr; }

void UnitMoveSystem::Reset() {
    // Needs the body, so it comes before the handle is cleared.
    Stop();
    rigidbody2D = {};
}

void UnitMoveSystem::CommandReact(const SetMoveCommand& command) {
    isMoving = command.Move;
    if (!isMoving) Stop();
}

void UnitMoveSystem::Stop() {
    if (rigidbody2D) rigidbody2D->SetVelocity({0, 0});
}

void UnitMoveSystem::FixedUpdateLocal() {
    if (!rigidbody2D || !Owner->ContainsMask<ViewReadyTagComponent>() || !IsAliveAndNotDead(Owner)) return;
    if (Owner->ContainsMask<StoppedForAttackTagComponent>())
        StopMovingHorizontal();
    else if (isMoving)
        Moving();
}

void UnitMoveSystem::Moving() {
    if (const float exceed = GetExceedMaxHorizontalLeftSpeed(); exceed > 0)
        rigidbody2D->AddImpulse(GetBreakForce(exceed));
    else
        rigidbody2D->AddForce(GetForwardForce(exceed));
}

// The vertical speed is kept, so other forces can still move the body up or down.
void UnitMoveSystem::StopMovingHorizontal() { rigidbody2D->SetVelocity({0, rigidbody2D->Velocity().y}); }

// Left is negative x. At speed 3, a velocity of -5 gives 2 (too fast), -1 gives -2, and a drift of
// +1 to the right gives -4.
float UnitMoveSystem::GetExceedMaxHorizontalLeftSpeed() const { return -rigidbody2D->Velocity().x - speed->Value(); }

glm::vec2 UnitMoveSystem::GetBreakForce(float exceed) const { return {force->Value() * exceed, 0}; }

glm::vec2 UnitMoveSystem::GetForwardForce(float exceed) const {
    // A maximum of zero or less would spoil the division, so the ratio is then 1.
    const float speedRatio = maxSpeed->Value() > 0 ? speed->Value() / maxSpeed->Value() : 1;
    // Multiplying by the mass makes heavy and light bodies accelerate alike.
    return glm::vec2(-(force->Value() + GetAcceleration(exceed)), force->Value() * speedRatio) * rigidbody2D->Mass();
}

float UnitMoveSystem::GetAcceleration(float exceed) {
    // A lack of 2 adds 0.5 * 2 * 2 = 2; from a lack of 100 on, the addition stays at 5000.
    const float lack = std::clamp(-exceed, -exceedRange, exceedRange);
    return xAccelerationMultiplier * lack * lack;
}

}   // namespace Systems
