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
    if (!table || !goods->Weapon) return;
    if (const auto* const row = table->TryGetLevelData(goods->Weapon->ContainerIndex(), 0, 0))
        price->SetValue(row->UpgradeCost);
}

bool AddWeaponPurchaseSystem::CanExecute(const Entity* block) const {
    if (!goods->Weapon || PlaceInTower(block) < 0) return false;
    const auto* const mount = block->GetComponent<CurrentWeaponComponent>();
    return !mount || (!mount->Weapon.IsAlive() && !mount->IsWeaponPending);
}

void AddWeaponPurchaseSystem::CommandReact(const ExecutePurchaseCommand& command) {
    if (!IsAlive(command.Target)) return;
    if (tag->PurchaseId == Identifiers::AddSawWeaponToTowerBlock)
        SingleOf<PlayerTutorialProgressComponent>().IsBoughtSawWeaponFirstTime = true;
    CreateWeaponOnBlock(command.Target, goods->Weapon.get(), price->Value()).Forget();
}

foundation::Task<> AddWeaponPurchaseSystem::CreateWeaponOnBlock(AliveEntity block, const ActorContainer* container,
                                                                int paid) {
    const auto* const kind = container->GetComponent<WeaponTagComponent>();
    const AnalyticsEventCommand event = AddWeaponEvent(*block.Entity, kind ? kind->WeaponId.Id : 0, paid);
    AddSellCost(*block.Entity, paid);
    block.Entity->GetOrAddComponent<CurrentWeaponComponent>().IsWeaponPending = true;

    const WeaponData firstStage{.WeaponId = container->ContainerIndex(), .Level = 1};
    Entity* const weapon = co_await CreateWeapon(block, *container, firstStage);

    if (PlaceInTower(block.Get()) < 0) {   // sold meanwhile: the sale has returned the price
        if (weapon) weapon->VoskDestroy();
        co_return;
    }
    block.Entity->GetOrAddComponent<CurrentWeaponComponent>().IsWeaponPending = false;
    if (!weapon) {
        AddSellCost(*block.Entity, -paid);
        co_return GiveGold(paid);
    }
    EntityManager::Command(event);
    weapon->Command(PlayAnimationCommand{Identifiers::Appearance});
    EntityManager::Command(SaveCommand{});
}

}   // namespace Systems
