/*
 * Runs the fixed purchase buttons: one system draws the purchase and sends the request, one
 * follows what the player can pay, and one hides the block button at the height limit.
 */
#include "game/systems/UI/Lobby/PurchaseButtonSystems.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "game/systems/Economy/TowerGoods.h"

#include <utility>

namespace Systems {

void SimplePurchaseButtonSystem::InitSystem() {
    DrawPurchase(tag->PurchaseId);
    OnPress([this] { Owner->World->Command(ProcessPurchaseCommand{tag->PurchaseId, Owner, Owner}); });
}

void ActivatePurchaseButtonSystem::UpdateLocal() {
    if (std::exchange(isDirty, false)) DrawAffordability(tag->PurchaseId);
}

void AddTowerBlockButtonSystem::Draw() const {
    const auto* const height = Owner->World->GetComponentFromSingleTag<TowerTagComponent, TowerHeightComponent>();
    // With a maximum of 5, the button shows at 4 blocks and hides at 5; without a tower it hides
    // too.
    Actor->Object().SetActive(height && BlocksInTower() < height->MaxBlocksCount);
}

}   // namespace Systems
