/*
 * Builds the purchases at start-up and answers questions about them. Init fills the catalogue from
 * the configured containers, using the tag's identifier as the key, and the later lookups read
 * that catalogue. The weapon map is a separate table that leads from a weapon's container index to
 * a purchase id.
 */
#include "Scripts/Components/Economy/PurchaseComponents.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

FieldTable PurchaseTagComponent::Fields() { return foundation::TableOf<&PurchaseTagComponent::PurchaseId>(); }

FieldTable PurchaseGlobalHolderComponent::Fields() {
    return foundation::TableOf<&PurchaseGlobalHolderComponent::purchases>();
}

void PurchaseGlobalHolderComponent::Init() {
    // Without captures the lambda converts to the plain function pointer that Fill takes. A
    // container lacking the tag yields 0, which Fill rejects.
    const auto idOf = [](const EntityContainer& container) {
        const auto* const tag = container.GetComponent<PurchaseTagComponent>();
        return tag ? tag->PurchaseId.Id : 0;
    };
    catalogue.Fill(purchases, idOf, *Owner);
}

bool PurchaseGlobalHolderComponent::IsPlayerHasEnoughResources(std::int32_t purchaseId) const {
    const Entity* const purchase = TryGetPurchase(purchaseId);
    if (!purchase) {
        foundation::Log::Info("No purchase with id " + std::to_string(purchaseId));
        return false;
    }
    const auto* const costs = purchase->GetComponent<PurchaseCostHolderComponent>();
    // A purchase without a price component is free, so the answer is true; an unknown id was
    // already refused above.
    return !costs || costs->Price.CanPlayerPay();
}

FieldTable WeaponToPurchaseContainer::Fields() {
    return foundation::TableOf<&WeaponToPurchaseContainer::Weapon, &WeaponToPurchaseContainer::PurchaseId>();
}

FieldTable WeaponToPurchaseMapComponent::Fields() {
    return foundation::TableOf<&WeaponToPurchaseMapComponent::weaponToPurchaseMap>();
}

std::int32_t WeaponToPurchaseMapComponent::TryGetPurchaseId(std::int32_t weaponContainerIndex) const {
    // Rows are tried in order, so the first one for a weapon counts.
    for (const auto& [weapon, purchaseId] : weaponToPurchaseMap)
        if (weapon->ContainerIndex() == weaponContainerIndex) return purchaseId;
    return 0;
}

}   // namespace Components
