#pragma once

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Weapon, Visual] Shows and hides the aim line when the weapon's strategy says so.
class ManualAimVisualSystem final : public SystemOf<ManualAimVisualSystem, BaseSystem, IHaveActor, IInitAfterView,
                                                    IReactGlobalCommand<SetManualAimVisualCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override;
    void Dispose() override { Reset(); }
    void CommandGlobalReact(const SetManualAimVisualCommand& command) override;

private:
    Handle<ManualAimMonoComponent> marker;
};

}   // namespace Systems
