/*
 * Sells a tower block: the tower is asked for room before the charge, and is sent a command to add
 * the block after it.
 */
#include "game/systems/Economy/Purchases/AddTowerBlockPurchaseSystem.h"

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/systems/Services/ShopAnalytics.h"
#include "game/systems/Tower/TowerBlocksManagerSystem.h"

namespace Systems {

bool AddTowerBlockPurchaseSystem::CanExecute(const Entity*) const {
    const Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>();
    const auto* const column = tower ? tower->GetSystem<TowerBlocksManagerSystem>() : nullptr;
    // A missing tower or manager system counts as having no room, so the purchase is refused
    // before anything is charged.
    return column && column->HasRoom();
}

void AddTowerBlockPurchaseSystem::CommandReact(const ExecutePurchaseCommand&) {
    EntityManager::Command(AddBoxEvent());
    // Set on every purchase; later ones just write the same value.
    SingleOf<PlayerTutorialProgressComponent>().IsBoughtTowerBlockFirstTime = true;
    // The price goes along with the command, so the receiver needn't look it up.
    EntityManager::Command(AddBlockToTowerCommand{price->Value()});
}

}   // namespace Systems
