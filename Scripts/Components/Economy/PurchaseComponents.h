// A purchase is an entity, made at start-up: it has an identifier, a price, and a system that delivers the goods.
#pragma once

#include "Scripts/Components/Economy/CostCountersContainer.h"
#include "Scripts/Components/Economy/EntityCatalogue.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

/// [Purchases, Tag] On a purchase, its name; on a lobby button, the purchase that it asks for.
class PurchaseTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    PurchaseIdentifier PurchaseId;
};

/// [Purchases, Holder] The price of a purchase. It lists the entity's own cost components, and so follows their
/// changes.
class PurchaseCostHolderComponent final : public BaseComponent {
public:
    void Dispose() override { Price = {}; }
    CostCountersContainer Price;
};

/// [Purchases, Holder] Makes the game's purchases from their containers, and finds them by identifier.
class PurchaseGlobalHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override;
    const std::vector<EntityCatalogue::Entry>& Purchases() const { return catalogue.Entries(); }
    Entity* TryGetPurchase(std::int32_t purchaseId) const { return catalogue.Find(purchaseId); }
    bool IsPlayerHasEnoughResources(std::int32_t purchaseId) const;

private:
    std::vector<AssetRef<EntityContainer>> purchases;
    EntityCatalogue catalogue;
};

struct WeaponToPurchaseContainer {
    static FieldTable Fields();
    foundation::Needed<AssetRef<ActorContainer>> Weapon;
    PurchaseIdentifier PurchaseId;
};

/// [Purchases, Weapon] Tells the buttons beside an unarmed block which purchase buys each weapon.
class WeaponToPurchaseMapComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    std::int32_t TryGetPurchaseId(std::int32_t weaponContainerIndex) const;   // 0 when there is none

private:
    std::vector<WeaponToPurchaseContainer> weaponToPurchaseMap;
};

}   // namespace Components
