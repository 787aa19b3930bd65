/*
 * Matches attack animations to the skeleton's "attack" events through a first-in, first-out queue.
 * SetAnimationCommand locks and queues an attack, and ReportAttack takes the oldest id off the
 * queue and sends it to the enemy. The derived classes choose which animation comes next.
 */
#include "game/systems/Enemies/Animation/ShooterAnimationSystem.h"

#include "Scripts/Commands/Animation.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void ShooterAnimationSystem::Begin(SkeletonAnimation& skeleton) {
    Play(Identifiers::Walk);
    skeletonEvents = skeleton.events.Subscribe([this](const engine::AnimationEvent& event) {
        if (event.name == "attack") ReportAttack();
    });
}

void ShooterAnimationSystem::Reset() {
    BaseEnemyAnimationSystem::Reset();
    // Dropping the subscription and the queue together keeps a later skeleton from reporting
    // attacks that began on this one.
    skeletonEvents = {};
    animationQueue.clear();
}

void ShooterAnimationSystem::CommandReact(const SetAnimationCommand& command) {
    if (command.AnimationId != Identifiers::Attack) return Play(command.AnimationId);
    const auto attack = NextAttackAnimation();
    // Only an attack that really started is queued. An id without a clip would otherwise be
    // reported for the next attack's event.
    if (attack && LockAndPlay(*attack)) animationQueue.push_back(*attack);
}

void ShooterAnimationSystem::ReportAttack() {
    if (animationQueue.empty()) return VOSKDebug::LogWarning("[" + NameInLog() + "]: No animation in queue");
    const std::int32_t attack = animationQueue.front();
    animationQueue.erase(animationQueue.begin());
    Owner->Command(AnimationEventCommand{attack});
}

std::optional<std::int32_t> FlingEnemyAnimationSystem::NextAttackAnimation() { return Identifiers::Attack; }

std::string FlingEnemyAnimationSystem::NameInLog() const { return Owner->ID; }

std::optional<std::int32_t> MeduzaAnimationSystem::NextAttackAnimation() {
    const int turn = attackCounter++;
    // With three emitters, turns 0, 1, 2, 3 give orders 0, 1, 2, 0. The count is tested first
    // because a remainder by zero is undefined.
    return emitters->Count() > 0 ? emitters->TryGetAnimationIdByEmitterOrder(turn % emitters->Count()) : std::nullopt;
}

std::string MeduzaAnimationSystem::NameInLog() const {
    return Owner->ID + ", " + std::to_string(Owner->Index) + ", " + std::to_string(Owner->Generation);
}

}   // namespace Systems
