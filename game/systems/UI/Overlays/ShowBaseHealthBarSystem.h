#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/UI/HealthBarComponents.h"
#include "Scripts/Components/UI/Views/Overlays/HealthBarPlaceMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/actors/AfterView.h"

namespace Systems {

/// [UI, HealthBar] Asks for its unit's health bar, from the start or after damage, and gives it up at full health.
class ShowBaseHealthBarSystem final
    : public SystemOf<ShowBaseHealthBarSystem, BaseSystem, IAfterEntityInit, IInitAfterView,
                      IReactCommand<AfterCommand<DamageCommand<float>>>> {
public:
    void AfterEntityInit() override;
    void InitAfterView() override;
    void Reset() override {}
    void CommandReact(const AfterCommand<DamageCommand<float>>& command) override;

private:
    void AskForBar();

    Required<HealthComponent> health{this};
    Required<HealthBarPlaceProviderComponent> place{this};
    Required<HealthBarVisualSettingsComponent> settings{this};
};

}   // namespace Systems
