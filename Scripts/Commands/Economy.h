// Purchases, upgrades, energy and rewards. These are global unless their comment names a receiver.
#pragma once

#include "framework/core/Entity.h"

#include <cstdint>

namespace Commands {

// ---- purchases and upgrades ------------------------------------------------------------------------

/// [Purchases] Asks to buy something. Owner is the button that asks, Target what the purchase applies to.
struct ProcessPurchaseCommand {
    std::int32_t PurchaseId = 0;
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Purchases] Has the payload of ProcessPurchaseCommand. No system reacts to it.
struct ForceProcessPurchaseCommand {
    std::int32_t PurchaseId = 0;
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Purchases] Tells a purchase entity that its price was paid, so that its executor carries it out.
struct ExecutePurchaseCommand {
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Purchases, Database] Makes purchases read their prices from the balance tables again.
struct UpdatePurchaseDataCommand {};

/// [Upgrade] Asks to upgrade Target, a block or a weapon, by one step. Owner is the button that asks.
struct ProcessUpgradeCommand {
    std::int32_t UpgradeId = 0;
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Upgrade] Tells an upgrade entity that its price was paid, so that its executor upgrades Target.
struct ExecuteUpgradeCommand {
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Upgrade, Database] Makes upgrades build their price tables from the balance tables again.
struct UpdateUpgradeDataCommand {};

/// [Upgrade, UI] Makes the upgrade buttons redraw after an upgrade.
struct RedrawUpgradeUICommand {};

/// [Upgrade, UI, Weapon] Asks the lobby for the upgrade button of a block's new weapon.
struct DrawUpgradeWeaponUICommand {
    Entity* Block = nullptr;
};

/// [Upgrade] Names a level for the entity that it is sent to. No system reacts to it.
struct SetLevelCommand {
    int Level = 0;
};

// ---- energy ----------------------------------------------------------------------------------------

/// [Resources, Rewards] Grants the energy that a watched advertisement has earned.
struct EnergyRewardRequestCommand {};

/// [Resources, UI] Makes the energy widgets redraw after the energy level has changed.
struct RedrawGenerationEnergyUICommand {};

/// [Resources, Upgrade] Asks for the next energy level. No system reacts to it: the level is a purchase.
struct UpgradeEnergyCommand {};

// ---- rewards ---------------------------------------------------------------------------------------

// Makes the entity that it is sent to give its rewards, from Owner to Target. Either may be null.
struct ExecuteReward {
    Entity* Owner = nullptr;
    Entity* Target = nullptr;
};

/// [Rewards, Resources] Adds an amount to a counter of the player at once, and has a draw rule show its flight.
struct GlobalResourceRewardCommand {
    AliveEntity From, To;
    std::int32_t CounterID = 0;
    std::int32_t DrawRule = 0;
    int Amount = 0;
};

/// [Rewards, DrawRule] Makes a draw-rule entity show a reward that the player's counter has already received.
struct DrawGlobalResourceRewardCommand {
    Commands::GlobalResourceRewardCommand GlobalResourceRewardCommand;
    int PreviousValue = 0, CurrentValue = 0;
};

/// [Rewards, UI, Counters] Moves the amount that a counter's widget shows. The counter itself has changed already.
struct UpdateVisualRewardCounterCommand {
    std::int32_t CounterID = 0;
    int Amount = 0;
};

}   // namespace Commands
