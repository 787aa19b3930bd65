// The crowd: walkers that queue at the tower, climb on each other and pile up into a heap.
//
// Assumptions
// - A body is an upright box, its collider, and its position is the middle of its feet. Bodies differ in size.
// - Each road line is a crowd of its own, in one plane. Enemies walk left, so "in front" means a smaller x.
// - There are no forces. The crowd writes positions, and everything moves at a constant speed, also a fall.
// - Enemies appear and die at any time without telling the crowd, also in the middle of the heap.
//
// Data
// - ContactInfoComponent links a body to one neighbour on each side. The links decide what a body does: whether it
//   climbs, walks, follows the one in front or makes way. They are mutual, and never form a loop.
// - The boxes decide where a body can be. A minotaur has room for two satyrs on its back and two behind it, but only
//   one link for each side, so bodies also stop at, and stand on, neighbours that they are not linked to.
// - CrowdBodies holds the boxes of one frame, sorted along each line, so that finding a neighbour looks at a few
//   columns only. Every step reads where the bodies stood at the start of the frame and writes CrowdBody::next.
//   So a fall and a walk combine. Walks are worked out from the tower backwards, and each body keeps clear of where
//   the one in front is going: a row is pushed as one piece, because a push that ran down it would make it tremble.
//
// A frame
// 1. Support. Each body finds what it stands on, or is tagged as falling. Links that no longer fit the boxes go.
// 2. Climbs advance along their curves, towards the rear top corner of the obstacle. The game's x curves end near 2,
//    which carries a climber on to the middle of the back and frees the corner for the next one.
// 3. Falls advance, and end on the support.
// 4. Walks. A body is held at the barrier, follows the body in front, or walks. Riders pass from back to back.
// 5. Stops. A body that has run into another climbs it if both are unburdened and nobody is behind. Otherwise it joins
//    the row. So only the last of a row climbs. In a row of three or more it tries again and again, which turns a
//    queue into a heap.
// 6. Shifts. The bottom body at the barrier slides back from under its rider, which drops in front of it. This wears
//    the heap down, and brings fresh bodies to the tower.
// 7. The new positions go to the transforms.
//
// Steps 4 and 6 are in HorizontalCrowd.cpp.
#pragma once

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Enemies/Crowd/CrowdBodies.h"

#include <optional>
#include <vector>

namespace Systems {

/// [Enemy, Movement, Global] Moves all walkers of the battle: their walks, climbs and falls, and the press at the
/// tower.
class VerticalCrowdSystem final
    : public SystemOf<VerticalCrowdSystem, BaseSystem, IPriorityUpdatable, IReactGlobalCommand<StoppedCommand>,
                      IReactCommand<ResetStateCommand>, IReactGlobalCommand<ResetStateCommand>> {
public:
    void InitSystem() override;
    int Priority() const override { return 10; }
    void PriorityUpdateLocal() override;
    void CommandGlobalReact(const StoppedCommand& stop) override { jumpQueue.push_back({stop.Stopped, stop.Obstacle}); }
    void CommandReact(const ResetStateCommand&) override;
    void CommandGlobalReact(const ResetStateCommand& command) override { CommandReact(command); }

private:
    struct Stop {
        AliveEntity Stopped, Obstacle;
    };
    struct ShiftContext {
        AliveEntity Enemy, Barrier;
        float Progress = 0;   // how far the enemy stands behind its rider
    };

    // Speeds, in world units a second.
    static constexpr float gravity = 9.8f;
    static constexpr float shiftingSpeed = 1;
    static constexpr float pressingSpeed = 4;   // the fastest that a body is pushed back by the one in front

    static constexpr float frontRiderBonus = 1.5f;   // times the speed of a body that walks on the first of a row
    static constexpr float touchingGap = 0.05f;      // a body this close to the one in front has run into it
    static constexpr float partingGap = 0.3f;        // a body this far from the one in front has lost it
    static constexpr float staggerSeconds = 0.1f;    // how long a body waits after a push
    static constexpr float roundingError = 1e-4f;
    static constexpr float highestClimb = 9;   // above the ground: the heap must stay below the barrier's top

    void ProcessVerticalMove(CrowdBody& body);
    void DropStaleRowLinks(CrowdBody& body);
    void UpdateJumpingProgress(CrowdBody& climber);
    static void StopJumping(CrowdBody& climber);
    static void FallDown(CrowdBody& body);
    void PrecessJump(CrowdBody& stopped, CrowdBody& obstacle);
    bool CanClimb(const CrowdBody& stopped, const CrowdBody& obstacle);
    void StartJumping(CrowdBody& climber, CrowdBody& obstacle);

    void ProcessHorizontalMove(CrowdBody& body);
    void ProcessHorizontalMoveForStoppedByBarrier(CrowdBody& body, const AliveEntity& barrier);
    float WalkingDistance(const CrowdBody& body);
    void MoveHorizontally(CrowdBody& body, float distance);
    bool IsLastOfAQueue(const CrowdBody& body);   // a queue is a row of three or more
    void PassToBodyInFront(CrowdBody& rider, CrowdBody& carrier);
    void DropInFront(CrowdBody& rider, CrowdBody& carrier);
    bool ProcessShift(ShiftContext& shift);   // false when the shift is over
    static void EndShift(const ShiftContext& shift);

    Single<GameStateComponent> gameState{this};
    Required<JumpingSettingsComponent> jumpingSettings{this};
    EntitiesFilter* contactFilter = nullptr;
    CrowdBodies bodies;
    std::optional<float> towerEdge;   // the x of the barrier's right edge in this frame
    std::vector<Stop> jumpQueue;
    std::vector<ShiftContext> shiftContexts;
};

}   // namespace Systems
