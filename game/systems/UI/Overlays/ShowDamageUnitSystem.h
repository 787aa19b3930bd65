#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Presentation/Views/Hits/IDamageFX.h"
#include "Scripts/Components/UI/Views/Overlays/DamageShowingPointMonoComponent.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/actors/AfterView.h"

#include <vector>

namespace Systems {

/// [UI, Damage, Visual] Flashes its unit at each hit, and asks for a damage number at most once per cooldown. It must
/// stand before HealthSystem in the container, or the killing hit finds the unit dead and shows nothing.
class ShowDamageUnitSystem final : public SystemOf<ShowDamageUnitSystem, BaseSystem, IHaveActor, IInitAfterView,
                                                   IUpdatable, IReactCommand<DamageCommand<float>>> {
public:
    void InitSystem() override;
    void InitAfterView() override;
    void Reset() override {}
    void UpdateLocal() override;
    void CommandReact(const DamageCommand<float>& command) override;

private:
    std::vector<Handle<IDamageFX>> damagedFX;
    Handle<DamageShowingPointMonoComponent> damageShowingPoint;
    float showDamageCooldown = 0;
    float currentShowDamageCooldown = 0;   // seconds until the next number may show
};

}   // namespace Systems
