#pragma once

#include "Scripts/Commands/Economy.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Purchases] A system on a purchase entity that delivers what was paid for.
class IPurchaseSystem : public IReactCommand<ExecutePurchaseCommand> {
public:
    // Asked before the price is charged, so that nobody pays for what cannot be delivered.
    virtual bool CanExecute(const Entity* target) const = 0;
};

}   // namespace Systems
