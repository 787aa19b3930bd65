#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

namespace Systems {

/// [UI, Weapon, Purchases] Offers one weapon for one block, and gives way to the upgrade button once the block is
/// armed.
class BuyWeaponButtonSystem final : public SystemOf<BuyWeaponButtonSystem, BaseLobbyWidgetSystem, IUpdatable,
                                                    IReactGlobalCommand<UpdateVisualRewardCounterCommand>> {
public:
    void InitSystem() override;
    void UpdateLocal() override;
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand&) override { isDirty = true; }

private:
    Required<ModifiablePurchaseIDComponent> purchase{this};
    Required<TargetBlockComponent> target{this};
    bool isDirty = false;
};

}   // namespace Systems
