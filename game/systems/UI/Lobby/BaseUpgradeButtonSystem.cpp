/*
 * Keeps an upgrade button in step with its target, which derived classes name and draw. A press
 * sends the upgrade command, and the first update that finds the target gone ends the button's
 * entity. A change of gold only sets a flag, so that several changes between two updates cost one
 * redraw, while RedrawUpgradeUICommand redraws at once.
 */
#include "game/systems/UI/Lobby/BaseUpgradeButtonSystem.h"

#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "framework/core/SingleOf.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

namespace Systems {

void BaseUpgradeButtonSystem::InitButton() {
    OnPress([this] {
        // The target is looked up at the press, not captured, since it may have gone after the
        // button was made.
        if (Entity* const target = Target())
            Owner->World->Command(ProcessUpgradeCommand{UpgradeId(*target), Owner, target});
    });
    Redraw();
}

void BaseUpgradeButtonSystem::UpdateLocal() {
    if (!Target()) return VOSKDestroyEndOfFrame(*Owner);
    if (isDirty) Redraw();
}

void BaseUpgradeButtonSystem::CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) {
    if (command.CounterID == Identifiers::Gold) isDirty = true;
}

void BaseUpgradeButtonSystem::CommandGlobalReact(const RedrawUpgradeUICommand&) { Redraw(); }

void BaseUpgradeButtonSystem::Redraw() {
    isDirty = false;
    if (const Entity* const target = Target()) Draw(*target);
}

void BaseUpgradeButtonSystem::DrawOffer(const Entity& target, std::int32_t affordableStyle) const {
    const auto& upgrades = SingleOf<UpgradesGlobalHolderComponent>(*Owner->World);
    const bool canPay = upgrades.IsPlayerHasEnoughResources(UpgradeId(target), RankOf(target));
    SetLook(canPay ? affordableStyle : Identifiers::NotActive, canPay);
}

}   // namespace Systems
