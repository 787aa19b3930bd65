#include "game/systems/UI/Lobby/BlockWeaponButtonsSystem.h"

#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Systems {

void BlockWeaponButtonsSystem::InitSystem() {
    if (!Block()) {
        const glm::vec3 place = Actor->GetTransform().Position();
        return VOSKDebug::Log("NO block (" + std::to_string(place.x) + ", " + std::to_string(place.y) + ") " +
                              Actor->Object().Name());
    }
    if (const auto* const available = Block()->GetComponent<AvailableWeaponsHolderComponent>())
        SpawnButtons(this, available->Weapons()).Forget();
}

void BlockWeaponButtonsSystem::UpdateLocal() {
    if (!Block()) VOSKDestroyEndOfFrame(*Owner);
}

void BlockWeaponButtonsSystem::BeforeDispose() { UnmarkBlock<AlreadyHaveWeaponUITagComponent>(); }

foundation::Task<> BlockWeaponButtonsSystem::SpawnButtons(Ref<BlockWeaponButtonsSystem> self,
                                                          std::vector<AssetRef<ActorContainer>> weapons) {
    for (const auto& weapon : weapons) {
        Runhost::Actor* const button = co_await GetActor(*self->buttonPrefab->ActorContainer);
        if (self->IsDisposed) co_return button->VoskDestroy();
        button->Object().SetParent(&self->Actor->Object(), Keep::LocalPlacement);
        button->GetOrAddVOSKComponent<TargetBlockComponent>().TowerBlock = self->Block();
        button->GetOrAddVOSKComponent<ModifiablePurchaseIDComponent>().PurchaseId =
            self->purchaseMap->TryGetPurchaseId(weapon->ContainerIndex());
        button->Init();
    }
}

}   // namespace Systems
