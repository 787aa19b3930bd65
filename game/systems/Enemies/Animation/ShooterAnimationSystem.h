// Animates an enemy that shoots. An attack animation is locked, and its clip has an "attack" event at the moment of the
// throw. The system reports that event to the enemy as an AnimationEventCommand with the animation's id.
#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Effects/AttackEmittersMapComponent.h"
#include "foundation/Event.h"
#include "game/systems/Enemies/Animation/BaseEnemyAnimationSystem.h"

#include <optional>
#include <string>
#include <vector>

namespace Systems {

class ShooterAnimationSystem : public Reacting<BaseEnemyAnimationSystem, IReactCommand<SetAnimationCommand>> {
public:
    void Reset() override;
    void CommandReact(const SetAnimationCommand& command) override;

private:
    virtual std::optional<std::int32_t> NextAttackAnimation() = 0;
    virtual std::string NameInLog() const = 0;

    void Begin(SkeletonAnimation& skeleton) override;
    void ReportAttack();

    std::vector<std::int32_t> animationQueue;   // attacks that have begun and are not reported yet, oldest first
    foundation::Subscription skeletonEvents;
};

/// [Enemy, Animation] Animates a flyer, and tells its ranged attack when to shoot.
class FlingEnemyAnimationSystem final : public SystemOf<FlingEnemyAnimationSystem, ShooterAnimationSystem> {
private:
    std::optional<std::int32_t> NextAttackAnimation() override;
    std::string NameInLog() const override;
};

/// [Enemy, Animation] Animates the medusa, who plays the attacks of her emitters in turn, and tells her when to shoot.
class MeduzaAnimationSystem final : public SystemOf<MeduzaAnimationSystem, ShooterAnimationSystem> {
private:
    std::optional<std::int32_t> NextAttackAnimation() override;
    std::string NameInLog() const override;

    Required<AttackEmittersMapComponent> emitters{this};
    int attackCounter = 0;
};

}   // namespace Systems
