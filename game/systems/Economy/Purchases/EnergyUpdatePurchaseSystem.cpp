/*
 * Delivers an energy upgrade, then refreshes the rate, the price and the display, and asks for a
 * save once all are up to date.
 */
#include "game/systems/Economy/Purchases/EnergyUpdatePurchaseSystem.h"

#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/Services/ShopAnalytics.h"

namespace Systems {

void EnergyUpdatePurchaseSystem::CommandReact(const ExecutePurchaseCommand&) {
    SingleOf<PlayerTutorialProgressComponent>().IsUpgradedEnergyFirstTime = true;
    // Must precede UpdatePrice, or it would report the next level's price instead of the one paid.
    EntityManager::Command(UpgradeEnergyEvent(price->Value()));
    ++level->Value;
    // Uses the raised level: going from 2 to 3 looks up the rate for 3.
    rate->SetValue(curve->GetRegenerationValue(level->Value));
    UpdatePrice();
    EntityManager::Command(RedrawGenerationEnergyUICommand{});
    EntityManager::Command(SaveCommand{});
}

}   // namespace Systems
