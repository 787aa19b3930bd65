#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"

namespace Systems {

/// [Upgrade, Global] Charges the price of a target's next step, and has the upgrade's own system take it.
class UpgradeGlobalSystem final
    : public SystemOf<UpgradeGlobalSystem, BaseSystem, IReactGlobalCommand<ProcessUpgradeCommand>> {
public:
    void CommandGlobalReact(const ProcessUpgradeCommand& command) override;

private:
    Required<UpgradesGlobalHolderComponent> upgrades{this};
};

}   // namespace Systems
