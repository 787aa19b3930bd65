/*
 * Fills a row with one buy button for each weapon available to its block, and ends the row once
 * the block is gone. On disposal the row takes its mark off the block, so that the lobby can give
 * the block a new row later.
 */
#include "game/systems/UI/Lobby/BlockWeaponButtonsSystem.h"

#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Systems {

void BlockWeaponButtonsSystem::InitSystem() {
    // A row without a block stays empty, and its next update ends it.
    if (!Block()) {
        const glm::vec3 place = Actor->GetTransform().Position();
        return VOSKDebug::Log("NO block (" + std::to_string(place.x) + ", " + std::to_string(place.y) + ") " +
                              Actor->Object().Name());
    }
    if (const auto* const available = Block()->GetComponent<AvailableWeaponsHolderComponent>())
        for (const auto& weapon : available->Weapons())   // one that can't be made keeps no other from its place
            foundation::Log::Guard(buttonPrefab->ActorContainer->Name(), [&] { SpawnButton(*weapon); });
}

void BlockWeaponButtonsSystem::UpdateLocal() {
    if (!Block()) VOSKDestroyEndOfFrame(*Owner);
}

void BlockWeaponButtonsSystem::BeforeDispose() { UnmarkBlock<AlreadyHaveWeaponUITagComponent>(); }

void BlockWeaponButtonsSystem::SpawnButton(const ActorContainer& weapon) {
    Runhost::Actor& button = MakeActor(*buttonPrefab->ActorContainer);
    button.Object().SetParent(&Actor->Object(), Keep::LocalPlacement);
    // Both components must be filled before InitOrDestroy, because a system such as
    // BuyWeaponButtonSystem draws from its purchase id as soon as it is initialised.
    button.GetOrAddVOSKComponent<TargetBlockComponent>().TowerBlock = Block();
    button.GetOrAddVOSKComponent<ModifiablePurchaseIDComponent>().PurchaseId =
        purchaseMap->TryGetPurchaseId(weapon.ContainerIndex());
    InitOrDestroy(button);
}

}   // namespace Systems
