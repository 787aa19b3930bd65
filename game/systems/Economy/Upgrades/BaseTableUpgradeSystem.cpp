/*
 * Checks and carries out a paid step against the prices that the derived class has listed. The
 * same check answers the caller before it charges and guards the execution here. A step that is
 * taken redraws the upgrade UI and saves the game.
 */
#include "game/systems/Economy/Upgrades/BaseTableUpgradeSystem.h"

#include "framework/core/EntityManager.h"

namespace Systems {

bool BaseTableUpgradeSystem::CanExecute(const Entity& target) const { return PriceFor(target) && HasNextStep(target); }

void BaseTableUpgradeSystem::CommandReact(const ExecuteUpgradeCommand& command) {
    if (!IsAlive(command.Target) || !CanExecute(*command.Target)) return;
    // CanExecute has found this price, so it is not null. It is read before the step changes the
    // rank that it is looked up by.
    TakeStep(*command.Target, PriceFor(*command.Target)->Value());
    EntityManager::Command(RedrawUpgradeUICommand{});
    EntityManager::Command(SaveCommand{});
}

void BaseTableUpgradeSystem::AddPrice(Rank rank, int gold) {
    costs->AddCostCounter(rank, new DefaultIntCostCounter(Identifiers::Gold, gold));
}

void BaseTableUpgradeSystem::RebuildPrices() {
    costs->Clear();
    ListPrices();
}

const ICostCounter* BaseTableUpgradeSystem::PriceFor(const Entity& target) const {
    return costs->TryGetCostCounter(RankOf(target), Identifiers::Gold);
}

}   // namespace Systems
