// The base of enemies that shoot. While the tower is in range, the system asks for the attack animation. The animation
// system reports the moment of the throw as an AnimationEventCommand, and a shot leaves for a random part of the tower.
#pragma once

#include "Scripts/Commands/Animation.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"

namespace Systems {

class RangeAttackSystem
    : public Reacting<BaseSystem, IHaveActor, IUpdatable, IInitAfterView, IReactCommand<AnimationEventCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void Dispose() override { Reset(); }
    void UpdateLocal() override;

protected:
    void ExecuteAttack(const SpawnPointMonoComponent& spawnPoint);

private:
    bool CanAttack() const;
    Entity* RandomTowerPart() const;

    Required<ProjectileHolderComponent> projectileHolder{this};
    Required<CooldownComponent> cooldown{this};   // starts with the shot, not with the animation
    Required<AttackRangeComponent> attackRange{this};
};

}   // namespace Systems
