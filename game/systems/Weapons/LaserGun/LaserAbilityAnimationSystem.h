#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"

namespace Systems {

/// [Weapon, Animation] Holds the beam of a laser gun's automatic attack on its target until the attack is switched off.
/// It leaves the beam alone during an ultimate.
class LaserAbilityAnimationSystem final
    : public SystemOf<LaserAbilityAnimationSystem, BaseSystem, ILateUpdatable,
                      IReactCommand<AfterCommand<ExecuteAbilityByTypeCommand>>, INotCore> {
public:
    void UpdateLateLocal() override;
    void CommandReact(const AfterCommand<ExecuteAbilityByTypeCommand>& command) override;

private:
    bool CanAim() const;
    void Aim(ShowLaserAttackTagComponent& beam) const;

    Required<CurrentAttackTargetComponent> target{this};
    Required<SpawnPointMonoComponentProviderComponent> spawnPoint{this};
    bool isShooting = false;
};

}   // namespace Systems
