/*
 * Switches the sell button between its two looks as drags begin and end, and copies its bounds
 * into sellArea, which the drag system asks whether the pointer is inside. Without a button each
 * handler does nothing.
 */
#include "game/systems/Tower/SellButtonSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Entity.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void SellButtonSystem::InitSystem() {
    button = Actor ? Actor->TryGetComponent<SellButtonMonoComponent>(true) : nullptr;
    if (!button) return;
    button->SetVisual(Identifiers::NotActive);
    sellArea->SellBounds = button->Bounds();
}

void SellButtonSystem::CommandGlobalReact(const StartDraggingTowerBlockCommand& command) {
    if (!button) return;
    button->SetVisual(Identifiers::Active);
    // The look changes even when the command names no block; only the cost needs one.
    if (!command.TowerBlock) return;
    if (auto* const counters = command.TowerBlock->GetComponent<CountersHolderComponent>())
        button->ShowCost(counters->GetOrAddIntCounter(Identifiers::SellCost).Value());
}

void SellButtonSystem::CommandGlobalReact(const EndDraggingTowerBlockCommand&) {
    if (button) button->SetVisual(Identifiers::NotActive);
}

void SellButtonSystem::CommandGlobalReact(const SaveAreaUpdatedCommand&) {
    // SellBounds has to be set again here, since the button's bounds may change with the screen
    // area.
    if (button) sellArea->SellBounds = button->Bounds();
}

}   // namespace Systems
