#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"

namespace Systems {

/// [Purchases, Global] Charges the price of a requested purchase, and has the purchase's own system deliver it.
class PurchaseGlobalSystem final
    : public SystemOf<PurchaseGlobalSystem, BaseSystem, IReactGlobalCommand<ProcessPurchaseCommand>> {
public:
    void CommandGlobalReact(const ProcessPurchaseCommand& command) override;

private:
    Required<PurchaseGlobalHolderComponent> purchases{this};
};

}   // namespace Systems
