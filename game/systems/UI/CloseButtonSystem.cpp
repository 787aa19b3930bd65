/*
 * Subscribes to the view's close button after the entity is initialised, and turns a click into a
 * HideUICommand on the owning entity.
 */
#include "game/systems/UI/CloseButtonSystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void CloseButtonSystem::AfterEntityInit() {
    Button* const button = access->Get() ? access->Get()->GetButton(Identifiers::Close) : nullptr;
    if (!button) return VOSKDebug::LogError("the view of " + Owner->ID + " lists no button \"Close\"");
    // The handler uses this, so Dispose ends the subscription.
    click = button->clicked.Subscribe([this] { Owner->Command(HideUICommand{}); });
}

}   // namespace Systems
