/*
 * Sells one weapon for one block, and checks at each update whether the block has been armed. Once
 * it has, the button asks for the upgrade button and ends its own entity.
 */
#include "game/systems/UI/Lobby/BuyWeaponButtonSystem.h"

#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

#include <utility>

namespace Systems {

void BuyWeaponButtonSystem::InitSystem() {
    DrawPurchase(purchase->PurchaseId);
    OnPress([this] {
        Owner->World->Command(ProcessPurchaseCommand{purchase->PurchaseId, Owner, target->TowerBlock.Get()});
    });
    DrawAffordability(purchase->PurchaseId);
}

void BuyWeaponButtonSystem::UpdateLocal() {
    if (std::exchange(isDirty, false)) DrawAffordability(purchase->PurchaseId);
    Entity* const block = target->TowerBlock.Get();
    if (!block) return VOSKDestroyEndOfFrame(*Owner);
    const auto* const mount = block->GetComponent<CurrentWeaponComponent>();
    if (!mount || !mount->Weapon.IsAlive()) return;
    // Other buy buttons of this block may send the same command; the mark that the lobby sets on
    // the weapon keeps it to one upgrade button.
    EntityManager::Command(DrawUpgradeWeaponUICommand{block});
    VOSKDestroyEndOfFrame(*Owner);
}

}   // namespace Systems
