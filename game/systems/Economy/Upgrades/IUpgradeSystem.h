#pragma once

#include "Scripts/Commands/Economy.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Upgrade] A system on an upgrade entity that takes the step that was paid for.
class IUpgradeSystem : public IReactCommand<ExecuteUpgradeCommand> {
public:
    // Asked before the price is charged: the last row of a table has a price, but leads nowhere.
    virtual bool CanExecute(const Entity& target) const = 0;
};

}   // namespace Systems
