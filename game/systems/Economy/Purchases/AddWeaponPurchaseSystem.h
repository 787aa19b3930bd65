/*
 * Offers one weapon as a purchase, with its identity, price and goods held in components of the
 * same entity. The price is looked up on initialisation, after the player is loaded and on a
 * request to update purchase data; in between it stays as it is.
 */
#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "game/systems/Economy/Purchases/IPurchaseSystem.h"

namespace Systems {

/// [Purchases, Weapon, Tower] Mounts a bought weapon on an unarmed block. The price is the weapon table's row of level
/// 0.
class AddWeaponPurchaseSystem final
    : public SystemOf<AddWeaponPurchaseSystem, BaseSystem, IPurchaseSystem, IReactGlobalCommand<PlayerWasLoadedCommand>,
                      IReactGlobalCommand<UpdatePurchaseDataCommand>> {
public:
    void InitSystem() override { UpdatePrice(); }
    void CommandGlobalReact(const PlayerWasLoadedCommand&) override { UpdatePrice(); }
    void CommandGlobalReact(const UpdatePurchaseDataCommand&) override { UpdatePrice(); }
    // Also refuses while goods holds no weapon, which CommandReact relies on when it uses the
    // weapon unchecked.
    bool CanExecute(const Entity* block) const override;
    void CommandReact(const ExecutePurchaseCommand& command) override;

private:
    void UpdatePrice();
    // On null the sell cost is already restored, but the gold is left to the caller.
    static Entity* CreateWeaponOnBlock(Entity& block, const ActorContainer& container, int paid);

    Required<PurchaseTagComponent> tag{this};
    Required<GoldCostComponent> price{this};
    // The container that the new weapon is made from, not a mounted weapon.
    Required<WeaponComponent> goods{this};
};

}   // namespace Systems
