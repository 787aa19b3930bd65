#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/AfterView.h"

namespace Systems {

/// [Damage, GameLogic] Takes damage, and dies of it. A unit can't be hurt before its view is ready.
class HealthSystem final
    : public SystemOf<HealthSystem, BaseSystem, IInitAfterView, IReactCommand<DamageCommand<float>>> {
public:
    void InitSystem() override;
    void InitAfterView() override { isReady = true; }
    void Reset() override { isReady = false; }
    void CommandReact(const DamageCommand<float>& command) override;

private:
    Required<HealthComponent> health{this};
    Required<ActionsHolderComponent> actions{this};
    bool isReady = false;
};

}   // namespace Systems
