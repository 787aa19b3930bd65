// The lobby's fixed buttons, which buy a block and the next energy level.
#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

namespace Systems {

/// [UI, Purchases] Shows the icon and the price of a button's purchase once, and asks for the purchase at each press.
class SimplePurchaseButtonSystem final : public SystemOf<SimplePurchaseButtonSystem, BaseLobbyWidgetSystem> {
public:
    void InitSystem() override;

private:
    Required<PurchaseTagComponent> tag{this};
};

/// [UI, Purchases] Keeps a button active exactly while the player can pay for its purchase.
class ActivatePurchaseButtonSystem final
    : public SystemOf<ActivatePurchaseButtonSystem, BaseLobbyWidgetSystem, IUpdatable,
                      IReactGlobalCommand<UpdateVisualRewardCounterCommand>> {
public:
    void InitSystem() override { DrawAffordability(tag->PurchaseId); }
    void UpdateLocal() override;
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand&) override { isDirty = true; }

private:
    Required<PurchaseTagComponent> tag{this};
    bool isDirty = false;
};

/// [UI, Purchases, Tower] Hides the button that buys a block while the tower is at its full height.
class AddTowerBlockButtonSystem final : public SystemOf<AddTowerBlockButtonSystem, BaseSystem, IHaveActor,
                                                        IReactGlobalCommand<TowerBlockCountUpdatedCommand>> {
public:
    void InitSystem() override { Draw(); }
    void CommandGlobalReact(const TowerBlockCountUpdatedCommand&) override { Draw(); }

private:
    void Draw() const;
};

}   // namespace Systems
