/*
 * Carries a purchase request through its checks, charge and delivery. Any refusal comes before the
 * charge, so a refused request changes nothing.
 */
#include "game/systems/Economy/Purchases/PurchaseGlobalSystem.h"

#include "framework/core/EntityManager.h"
#include "game/systems/Economy/Purchases/IPurchaseSystem.h"

namespace Systems {

namespace {

// A purchase charges only the first cost that the player holds, although the player must have enough of all.
UpdateVisualRewardCounterCommand ChargeFirstCost(const CostCountersContainer& price) {
    for (const auto& cost : price.Counters())
        if (ICounter<int>* const held = FindPlayerCounter(cost->Id())) {
            // With costs of 10 and 5 in two held counters, the first loses 10 and the second
            // nothing.
            held->ChangeValue(-cost->Value());
            return {held->Id(), -cost->Value()};
        }
    return {};
}

}   // namespace

void PurchaseGlobalSystem::CommandGlobalReact(const ProcessPurchaseCommand& command) {
    Entity* const purchase = purchases->TryGetPurchase(command.PurchaseId);
    if (!purchase) return;
    const auto* const executor = purchase->GetSystem<IPurchaseSystem>();
    // A purchase without such a system isn't refused: it is charged and gets the command all the
    // same.
    if (executor && !executor->CanExecute(command.Target)) return;

    const ExecutePurchaseCommand execute{command.Owner, command.Target};
    const auto* const costs = purchase->GetComponent<PurchaseCostHolderComponent>();
    // Without a cost holder the purchase is free, and no widget is told.
    if (!costs) return purchase->Command(execute);
    if (!costs->Price.CanPlayerPay()) return;
    // Charged before delivery, so that a delivery that fails can refund the price, as
    // AddWeaponPurchaseSystem does. The widget hears of the charge afterwards.
    const UpdateVisualRewardCounterCommand charge = ChargeFirstCost(costs->Price);
    purchase->Command(execute);
    EntityManager::Command(charge);
}

}   // namespace Systems
