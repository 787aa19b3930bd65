#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/LaserFxPrefabHolderComponent.h"
#include "framework/core/Filter.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Weapon, FX, Global] Gives each beam an effect from the pool, keeps the effect on the beam, and releases it when the
/// beam ends.
class DrawLaserAttackGlobalSystem final
    : public SystemOf<DrawLaserAttackGlobalSystem, BaseSystem, ILateStart, ILateUpdatable,
                      IReactGlobalCommand<RedrawLaserCommand>, IReactGlobalCommand<ResetStateCommand>> {
public:
    void InitSystem() override;
    void LateStart() override { laserFxPrefabHolder->InitOnDemand(); }
    void UpdateLateLocal() override;
    void CommandGlobalReact(const RedrawLaserCommand&) override { UpdateLateLocal(); }
    void CommandGlobalReact(const ResetStateCommand&) override;

private:
    void Attach(Entity& owner);
    void Release(Entity& laserFx);

    Required<LaserFxPrefabHolderComponent> laserFxPrefabHolder{this};
    EntitiesFilter* laserFxs = nullptr;
    EntitiesFilter* laserFxNeeded = nullptr;
};

}   // namespace Systems
