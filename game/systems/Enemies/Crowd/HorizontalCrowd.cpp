// The horizontal half of VerticalCrowdSystem: the walks, the hold at the barrier, and the shift of the first row.
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "game/systems/Enemies/Crowd/VerticalCrowdSystem.h"

#include <algorithm>

namespace Systems {

namespace Links = ContactInfoExtensions;

namespace {

bool IsShifting(const CrowdBody& body) { return body.entity->ContainsMask<FirstRowShiftTagComponent>(); }

// A rider that cannot walk on slips off the last sliver of its carrier's back, where it would seem to hover.
bool HasWalkedOff(const CrowdBody& rider, const CrowdBody& carrier) {
    constexpr float sliver = 0.15f;
    const bool isStuck = rider.next.x >= rider.position.x && !IsShifting(carrier);
    return rider.box.max.x < carrier.box.min.x + (isStuck ? sliver : 0);
}

// How far the body's own speed takes it in this frame.
float Stride(const CrowdBody& body) {
    const auto* const speed = body.entity->GetComponent<MoveSpeedComponent>();
    return speed ? std::max(0.0f, speed->Value()) * foundation::Clock::DeltaTime() : 0;
}

}   // namespace

// ---- walking ---------------------------------------------------------------------------------------

void VerticalCrowdSystem::ProcessHorizontalMove(CrowdBody& body) {
    if (!body.HasBounds()) return;
    if (const AliveEntity* const barrier = body.HoldingBarrier())
        return ProcessHorizontalMoveForStoppedByBarrier(body, *barrier);

    // A body in a row keeps to the one in front, but closes a gap no faster than it walks.
    const CrowdBody* const front = bodies.Find(body.links->Left);
    MoveHorizontally(body,
                     front ? -std::clamp(body.GapAfterMoveOf(*front), 0.0f, Stride(body)) : -WalkingDistance(body));
    if (CrowdBody* const carrier = bodies.Find(body.links->Under)) PassToBodyInFront(body, *carrier);
}

float VerticalCrowdSystem::WalkingDistance(const CrowdBody& body) {
    if (body.entity->ContainsMask<FallingInProgressTagComponent>()) return 0;
    const float distance = Stride(body);
    const CrowdBody* const carrier = bodies.Find(body.links->Under);
    if (!carrier) return body.entity->ContainsMask<StoppedForAttackTagComponent>() ? 0 : distance;
    return bodies.Find(carrier->links->Left) ? distance : distance * frontRiderBonus;
}

// Moves the body as far as the tower and the bodies in front let it. Those that it overlaps push it back.
// After a push it pauses, or it would tremble between pushes and steps.
void VerticalCrowdSystem::MoveHorizontally(CrowdBody& body, float distance) {
    float& stagger = bodies.Stagger(body);
    if (stagger > 0) distance = std::max(distance, 0.0f);
    if (const CrowdBody* const obstacle = bodies.NearestInTheWay(body, std::max(touchingGap, -distance))) {
        const float mostPress = pressingSpeed * foundation::Clock::DeltaTime();
        distance = std::max(distance, std::min(-body.GapAfterMoveOf(*obstacle), mostPress));
        // A trigger reports a touch only as it begins, and that may have been at a corner or during a climb.
        if (!bodies.Find(body.links->Left) || IsLastOfAQueue(body))
            jumpQueue.push_back({body.entity, obstacle->entity});
    }
    if (towerEdge) distance = std::max(distance, *towerEdge - body.box.min.x);
    body.next.x = body.position.x + distance;
    stagger = distance > roundingError ? staggerSeconds : std::max(0.0f, stagger - foundation::Clock::DeltaTime());
}

// Such a body keeps trying to climb. Otherwise a crowd would grow into one flat queue that ends beyond the screen.
bool VerticalCrowdSystem::IsLastOfAQueue(const CrowdBody& body) {
    if (bodies.Find(body.links->Right) || body.entity->ContainsMask<StoppedForAttackTagComponent>()) return false;
    const CrowdBody* const front = bodies.Find(body.links->Left);
    return front && bodies.Find(front->links->Left);
}

void VerticalCrowdSystem::PassToBodyInFront(CrowdBody& rider, CrowdBody& carrier) {
    if (HasWalkedOff(rider, carrier)) {
        Links::UnlinkUnder(*rider.links);
        const CrowdBody* const next = bodies.Find(Links::FindUnderLeftTopEdgeRecursive(*carrier.links).Left);
        if (next && next->IsBelow(rider) && !bodies.Find(next->links->Above))
            Links::LinkInColumn(*next->links, *rider.links);
        return;
    }
    const CrowdBody* const next = bodies.Find(carrier.links->Left);
    if (!next || IsShifting(*next) || bodies.Find(next->links->Above)) return;
    const bool isAsHigh = std::abs(next->box.max.y - carrier.box.max.y) < CrowdBody::levelTolerance;
    if (isAsHigh && rider.box.min.x < next->box.Centre().x) Links::LinkInColumn(*next->links, *rider.links);
}

// ---- at the barrier --------------------------------------------------------------------------------

void VerticalCrowdSystem::ProcessHorizontalMoveForStoppedByBarrier(CrowdBody& body, const AliveEntity& barrier) {
    const auto barrierBox = Links::TryGetBodyBounds(barrier);
    if (!barrierBox) return;
    MoveHorizontally(body, barrierBox->max.x - body.box.min.x);

    if (CrowdBody* const carrier = bodies.Find(body.links->Under)) {
        if (HasWalkedOff(body, *carrier)) DropInFront(body, *carrier);
        return;
    }
    const CrowdBody* const rider = bodies.Find(body.links->Above);
    const bool isOnGround = body.position.y < body.ground + CrowdBody::levelTolerance;
    if (isOnGround && rider && !rider->isClimbing && rider->entity->ContainsMask<StopedByBarrierTagComponent>()) {
        body.entity->GetOrAddComponent<FirstRowShiftTagComponent>();
        shiftContexts.push_back({body.entity, barrier});
    }
}

// The rider comes down between the barrier and its carrier, and the column on its back comes down one row with it.
void VerticalCrowdSystem::DropInFront(CrowdBody& rider, CrowdBody& carrier) {
    if (bodies.Find(carrier.links->Left)) return PassToBodyInFront(rider, carrier);

    if (IsShifting(carrier)) foundation::Log::Debug("FirstRowShiftTagComponent");
    Links::UnlinkUnder(*rider.links);
    Links::UnlinkLeft(*rider.links);
    if (const CrowdBody* const above = bodies.Find(rider.links->Above))
        above->entity->Command(UpdateAboveContactCommand{.Under = rider.entity, .Right = rider.links->Right});
    Links::LinkInRow(*rider.links, *carrier.links);
    foundation::Log::Debug("Left is dead or not alive");
}

bool VerticalCrowdSystem::ProcessShift(ShiftContext& shift) {
    CrowdBody* const body = bodies.Find(shift.Enemy);
    if (!body || !IsAliveAndNotDead(shift.Barrier) || bodies.Find(body->links->Left)) return false;
    CrowdBody* const rider = bodies.Find(body->links->Above);
    if (!rider || !rider->entity->ContainsMask<StopedByBarrierTagComponent>()) return false;

    if (rider->box.max.x <= body->box.min.x) {
        DropInFront(*rider, *body);
        return false;
    }
    shift.Progress += shiftingSpeed * foundation::Clock::DeltaTime();
    // Measured between the left edges, because the two may differ in width.
    const float riderEdge = rider->next.x - rider->HalfWidth();
    body->next.x = std::max(body->next.x, riderEdge + shift.Progress + body->HalfWidth());
    return true;
}

void VerticalCrowdSystem::EndShift(const ShiftContext& shift) {
    if (Entity* const enemy = shift.Enemy.Get()) enemy->RemoveComponent<FirstRowShiftTagComponent>();
}

}   // namespace Systems
