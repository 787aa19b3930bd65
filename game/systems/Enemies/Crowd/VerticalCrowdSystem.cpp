/*
 * Runs one frame of the crowd and holds its vertical half: support, falls and climbs.
 * PriorityUpdateLocal gathers the bodies, then sends them through passes whose order matters,
 * since later ones rely on the tags, links and next positions that earlier ones left. Stops pile
 * up in jumpQueue, from commands and from the walks, and are settled after the walks. Links change
 * at once, while transforms are written at the end.
 */
#include "game/systems/Enemies/Crowd/VerticalCrowdSystem.h"

#include "Scripts/Commands/Animation.h"
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>

namespace Systems {

namespace Links = ContactInfoExtensions;

namespace {

bool IsFalling(const CrowdBody& body) { return body.entity->ContainsMask<FallingInProgressTagComponent>(); }

// An enemy with a velocity of its own joins the walk when it meets another one. The barrier holds it even before.
bool IsWalking(const CrowdBody& body) {
    // The x of a climber belongs to its curve and that of a shifting body to ProcessShift, so the
    // walk leaves both alone.
    return !body.isClimbing && !body.entity->ContainsMask<FirstRowShiftTagComponent>() &&
           (body.entity->ContainsMask<MovingHorizontalByCrowdTagComponent>() || body.HoldingBarrier());
}

void ApplyPositionToTransform(const CrowdBody& body) {
    if (body.next != body.position && IsAliveAndNotDead(body.entity))
        GetTransform(*body.entity).SetPosition({body.next, 0});
}

}   // namespace

void VerticalCrowdSystem::InitSystem() {
    contactFilter = &Owner->World->GetFilter(Filter::Get<ContactInfoComponent, EnemyTagComponent>(),
                                             Filter::Get<IsDeadTagComponent>());
}

void VerticalCrowdSystem::CommandReact(const ResetStateCommand&) {
    jumpQueue.clear();
    // The tags must go before the list does. An enemy that kept its tag without a context would
    // stay shut out of the walk by IsWalking.
    std::ranges::for_each(shiftContexts, EndShift);
    shiftContexts.clear();
    bodies.ClearStaggers();
}

void VerticalCrowdSystem::PriorityUpdateLocal() {
    const auto* const field = Owner->World->GetSingleComponent<FieldInfoComponent>();
    // Stops that arrive outside the battle wait in jumpQueue until the next full frame or a reset.
    if (!field || !gameState->IsNeededState(Identifiers::BattleState)) return;
    bodies.Gather(*contactFilter, *field);
    const auto tower = Links::TryGetBodyBounds(Owner->World->GetEntityBySingleComponent<TowerTagComponent>());
    towerEdge = tower ? std::optional(tower->max.x) : std::nullopt;

    for (CrowdBody& body : bodies.All()) ProcessVerticalMove(body);
    // A pass of its own, because it asks whether the body in front is falling, and that is known
    // only once every body has its support.
    for (CrowdBody& body : bodies.All()) DropStaleRowLinks(body);
    for (CrowdBody& body : bodies.All()) {
        // Climbing is tested first, because ProcessVerticalMove skips climbers and may leave an
        // old falling tag on one.
        if (body.isClimbing)
            UpdateJumpingProgress(body);
        else if (IsFalling(body))
            FallDown(body);
    }
    for (CrowdBody& body : bodies.All())
        if (IsWalking(body)) ProcessHorizontalMove(body);

    for (std::size_t i = 0; i < jumpQueue.size(); ++i) {   // by index: a listener of the climb may add a stop
        CrowdBody *const stopped = bodies.Find(jumpQueue[i].Stopped), *const obstacle =
                                                                          bodies.Find(jumpQueue[i].Obstacle);
        if (stopped && obstacle) PrecessJump(*stopped, *obstacle);
    }
    jumpQueue.clear();

    // Follows the walks, because ProcessShift measures from the rider's next position. A shift
    // that began in this frame's walk takes its first step here.
    std::erase_if(shiftContexts, [this](ShiftContext& shift) {
        if (ProcessShift(shift)) return false;
        EndShift(shift);
        return true;
    });
    std::ranges::for_each(bodies.All(), ApplyPositionToTransform);
}

// ---- standing and falling --------------------------------------------------------------------------

void VerticalCrowdSystem::ProcessVerticalMove(CrowdBody& body) {
    // A climber is already linked to its obstacle but not yet above it, so the test below would
    // break that link.
    if (body.isClimbing) return;
    CrowdBody* const highest = bodies.HighestBelow(body);
    CrowdBody* carrier = bodies.Find(body.links->Under);

    // A rider keeps its carrier down to the last corner. Leaving it to the front is the walk's business.
    const bool keepsCarrier = carrier && carrier->HasBounds() && carrier->IsBelow(body) && body.GapTo(*carrier) < 0 &&
                              (!highest || highest->box.max.y <= carrier->box.max.y + roundingError);
    if (!keepsCarrier) {
        Links::UnlinkUnder(*body.links);
        carrier = highest;
        // If the carrier already has a linked rider, the body still stands at its height, only
        // without a link.
        if (carrier && !bodies.Find(carrier->links->Above)) Links::LinkInColumn(*carrier->links, *body.links);
    }

    // With a carrier's top at 1.2 and the feet at 1.5, the body is tagged as falling. Once it has
    // come down to 1.2, the next frame takes the tag off.
    body.support = carrier ? carrier->box.max.y : body.ground;
    if (body.support < body.position.y - roundingError)
        body.entity->GetOrAddComponent<FallingInProgressTagComponent>();
    else if (IsFalling(body))
        body.entity->RemoveComponent<FallingInProgressTagComponent>();
}

// It also forgets the dead, so that no later step of the frame passes a command on through one.
void VerticalCrowdSystem::DropStaleRowLinks(CrowdBody& body) {
    if (!bodies.Find(body.links->Above)) body.links->Above = {};
    if (!bodies.Find(body.links->Right)) body.links->Right = {};

    const CrowdBody* const front = bodies.Find(body.links->Left);
    // A row survives a difference in height while either body falls, so a column that drops does
    // not tear it apart.
    const bool staysInRow = front && !front->isClimbing && !body.isClimbing && front->IsInFrontOf(body) &&
                            body.GapTo(*front) < partingGap &&
                            (front->IsLevelWith(body) || IsFalling(*front) || IsFalling(body));
    if (!staysInRow) Links::UnlinkLeft(*body.links);
}

void VerticalCrowdSystem::FallDown(CrowdBody& body) {
    // At 0.02 seconds a step is 0.196. From 1.5 with support at 1.4 the fall would reach 1.304, so
    // it ends at 1.4.
    body.next.y = std::max(body.support, body.position.y - gravity * foundation::Clock::DeltaTime());
}

// ---- climbing --------------------------------------------------------------------------------------

void VerticalCrowdSystem::PrecessJump(CrowdBody& stopped, CrowdBody& obstacle) {
    // This also drops a second stop of a body that began to climb earlier in the same queue.
    if (stopped.isClimbing || obstacle.isClimbing) return;
    // Triggers also report the bodies above and below, and those that touch at a corner. They stop nobody.
    if (!obstacle.IsInFrontOf(stopped) || !obstacle.IsLevelWith(stopped)) return;

    if (CanClimb(stopped, obstacle))
        StartJumping(stopped, obstacle);
    else if (!bodies.Find(obstacle.links->Right) && !bodies.Find(stopped.links->Left))
        Links::LinkInRow(*obstacle.links, *stopped.links);
}

bool VerticalCrowdSystem::CanClimb(const CrowdBody& stopped, const CrowdBody& obstacle) {
    if (IsFalling(obstacle) && !bodies.Find(stopped.links->Under)) return false;
    if (bodies.Find(obstacle.links->Above) || bodies.Find(stopped.links->Above) || bodies.Find(stopped.links->Right))
        return false;

    // The space runs from half a body in front of the corner to the climber's own right edge. For
    // an obstacle whose corner is at (3, 1) and a climber of size 1 by 1 with its right edge at 4,
    // it is x 2.5 to 4 and y 1 to 2.
    const glm::vec2 size = stopped.box.Size(), corner = obstacle.box.max;
    const engine::Bounds landing{{corner.x - size.x / 2, corner.y}, {stopped.box.max.x, corner.y + size.y}};
    return corner.y - obstacle.ground <= highestClimb && bodies.IsFree(landing, stopped);
}

void VerticalCrowdSystem::StartJumping(CrowdBody& climber, CrowdBody& obstacle) {
    const bool takesSecondPath = !bodies.Find(obstacle.links->Under) && Links::GetRandomBool();
    Entity& entity = *climber.entity;
    auto& jump = entity.GetOrAddComponent<JumpingInProgressTagComponent>();
    jump.Obstacle = obstacle.entity;
    // Taken from the next positions, because the climb first advances in the following frame, when
    // the obstacle stands where this frame puts it.
    jump.StartPositionOffset = climber.next - obstacle.next;
    jump.Duration = takesSecondPath ? jumpingSettings->Duration2 : jumpingSettings->Duration;
    jump.JumpingCurves = takesSecondPath ? jumpingSettings->JumpingCurves2 : jumpingSettings->JumpingCurves;
    climber.isClimbing = true;

    // The climber may be linked behind this very obstacle, and would otherwise hold it on two
    // sides.
    Links::UnlinkLeft(*climber.links);
    // Linking at the start reserves the obstacle's back: CanClimb refuses others while the link
    // above is taken.
    Links::LinkInColumn(*obstacle.links, *climber.links);
    entity.Command(AnimationEventCommand{Identifiers::StartJump});
    if (auto* const stop = entity.GetComponent<StoppedByEnemyTagComponent>()) {
        RemoveComponentReactLocal(*stop);
        entity.RemoveComponent<StoppedByEnemyTagComponent>();
    }
}

void VerticalCrowdSystem::UpdateJumpingProgress(CrowdBody& climber) {
    auto& jump = *climber.entity->GetComponent<JumpingInProgressTagComponent>();
    const CrowdBody* const obstacle = bodies.Find(jump.Obstacle);
    jump.CurrentTime += foundation::Clock::DeltaTime();
    // If the obstacle is gone, the climber stays where it is, and the next frame finds it a
    // support or lets it fall.
    if (!obstacle || jump.CurrentTime >= jump.Duration) return StopJumping(climber);

    const glm::vec3 start{obstacle->position + jump.StartPositionOffset, 0}, target{obstacle->box.max, 0};
    climber.next = jump.JumpingCurves.GetValueByCurves(jump.CurrentTime / jump.Duration, start, target);
    // The path moves with the obstacle, which may be jolted back, be falling, or stand at the tower.
    climber.next.x = std::min(climber.next.x, climber.position.x);
    climber.next.y = std::max(climber.next.y, climber.ground);
    // Applied last, so the tower wins over the rule against moving back. With the edge at 2 and a
    // half width of 0.5, x stays at 2.5 or more.
    if (towerEdge) climber.next.x = std::max(climber.next.x, *towerEdge + climber.HalfWidth());
}

void VerticalCrowdSystem::StopJumping(CrowdBody& climber) {
    // The link to the obstacle stays, for ProcessVerticalMove to judge next frame. With the flag
    // off, the body may already walk in this one.
    climber.isClimbing = false;
    climber.entity->RemoveComponent<JumpingInProgressTagComponent>();
    climber.entity->Command(AnimationEventCommand{Identifiers::EndJump});
}

}   // namespace Systems
