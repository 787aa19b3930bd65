#pragma once

#include "Scripts/Commands/Animation.h"
#include "Scripts/Commands/Enemies.h"
#include "game/systems/Enemies/Animation/BaseEnemyAnimationSystem.h"

namespace Systems {

/// [Enemy, Animation] Animates a walker: its walk, its swing, its climb in the crowd and its death.
class EnemyAnimationSystem final
    : public SystemOf<EnemyAnimationSystem, BaseEnemyAnimationSystem, IReactCommand<AttackBeginCommand>,
                      IReactCommand<AnimationEventCommand>> {
public:
    void CommandReact(const AttackBeginCommand&) override;
    void CommandReact(const AnimationEventCommand& command) override;

private:
    void Begin(SkeletonAnimation&) override;
};

}   // namespace Systems
