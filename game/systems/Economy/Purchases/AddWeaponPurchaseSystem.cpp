/*
 * Sells a weapon for a tower block. PurchaseGlobalSystem asks CanExecute, charges the price and
 * then sends the command handled here. If the weapon can't be made, both the block's sell cost and
 * the player's gold are put back.
 */
#include "game/systems/Economy/Purchases/AddWeaponPurchaseSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/Economy/PlayerGold.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Services/ShopAnalytics.h"
#include "game/systems/Tower/TowerBuilding.h"

namespace Systems {

void AddWeaponPurchaseSystem::UpdatePrice() {
    const auto* const table = Owner->World->GetSingleComponent<WeaponUpgradeComponent>();
    // Without a table or a weapon, the price stays as it was until the next call.
    if (!table || !goods->Weapon) return;
    if (const auto* const row = table->TryGetLevelData(goods->Weapon->ContainerIndex(), 0, 0))
        price->SetValue(row->UpgradeCost);
}

bool AddWeaponPurchaseSystem::CanExecute(const Entity* block) const {
    if (!goods->Weapon || PlaceInTower(block) < 0) return false;
    const auto* const mount = block->GetComponent<CurrentWeaponComponent>();
    // A mount whose weapon is gone counts as unarmed, so the block can be armed again.
    return !mount || !mount->Weapon.IsAlive();
}

void AddWeaponPurchaseSystem::CommandReact(const ExecutePurchaseCommand& command) {
    if (!IsAlive(command.Target)) return;
    if (tag->PurchaseId == Identifiers::AddSawWeaponToTowerBlock)
        SingleOf<PlayerTutorialProgressComponent>().IsBoughtSawWeaponFirstTime = true;

    const auto* const kind = goods->Weapon->GetComponent<WeaponTagComponent>();
    // Read once, so that the sell cost, the event and a refund all use the same amount.
    const int paid = price->Value();
    // Built before the weapon is mounted, but sent only on success, so a refunded purchase isn't
    // reported.
    const AnalyticsEventCommand event = AddWeaponEvent(*command.Target, kind ? kind->WeaponId.Id : 0, paid);
    Entity* const weapon = CreateWeaponOnBlock(*command.Target, *goods->Weapon, paid);
    // The price was charged before this command came, so a failure has to give it back.
    if (!weapon) return GiveGold(paid);
    EntityManager::Command(event);
    weapon->Command(PlayAnimationCommand{Identifiers::Appearance});
    EntityManager::Command(SaveCommand{});
}

// Null if the weapon can't be made.
Entity* AddWeaponPurchaseSystem::CreateWeaponOnBlock(Entity& block, const ActorContainer& container, int paid) {
    // Booked before the weapon is created and undone on failure: at a price of 50, adding 50 and
    // then -50 leaves the sell cost unchanged.
    AddSellCost(block, paid);
    Entity* const weapon =
        CreateWeapon(block, container, WeaponData{.WeaponId = container.ContainerIndex(), .Level = 1});
    if (!weapon) AddSellCost(block, -paid);
    return weapon;
}

}   // namespace Systems
