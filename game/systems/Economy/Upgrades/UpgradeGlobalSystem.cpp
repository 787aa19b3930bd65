/*
 * Takes an upgrade request from lookup to execution. It finds the upgrade, asks its system whether
 * the target can take a step, checks that the player can pay, charges, and then commands the
 * upgrade entity. The checks come before the charge, since nothing here gives gold back.
 */
#include "game/systems/Economy/Upgrades/UpgradeGlobalSystem.h"

#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/systems/Economy/Upgrades/IUpgradeSystem.h"

namespace Systems {

namespace {

void Report(const std::string& text) { VOSKDebug::Log("Systems.UpgradeGlobalSystem: " + text); }

// Unlike a purchase, an upgrade charges every cost.
void ChargeEveryCost(const CostCountersContainer& price) {
    // A cost of 30 takes 30 from the player's counter and sends the widget -30, so both fall
    // together. A cost whose counter the player lacks is passed over.
    for (const auto& cost : price.Counters())
        if (ICounter<int>* const held = FindPlayerCounter(cost->Id())) {
            held->ChangeValue(-cost->Value());
            EntityManager::Command(UpdateVisualRewardCounterCommand{held->Id(), -cost->Value()});
        }
}

}   // namespace

void UpgradeGlobalSystem::CommandGlobalReact(const ProcessUpgradeCommand& command) {
    const std::string id = std::to_string(command.UpgradeId);
    Entity* const upgrade = upgrades->TryGetUpgrade(command.UpgradeId);
    if (!upgrade) return Report("Upgrade with id " + id + " not found");
    const auto* const executor = upgrade->GetSystem<IUpgradeSystem>();
    // An upgrade without such a system has nothing to ask, and goes on to the price.
    if (!IsAlive(command.Target) || (executor && !executor->CanExecute(*command.Target))) return;

    const Rank rank = RankOf(*command.Target);
    if (const auto* const costs = upgrade->GetComponent<UpgradeCostHolderComponent>()) {
        if (!upgrades->IsPlayerHasEnoughResources(command.UpgradeId, rank))
            return Report("Player doesn't have Resources for " + id);
        // A rank without a listed price charges nothing.
        if (const CostCountersContainer* const price = costs->TryGetCostForLevelStage(rank)) ChargeEveryCost(*price);
    } else {
        Report(id + " doesn't have UpgradeCostHolderComponent");
    }
    // Comes last because executing the step changes the target's rank, and with it the price.
    upgrade->Command(ExecuteUpgradeCommand{command.Owner, command.Target});
}

}   // namespace Systems
