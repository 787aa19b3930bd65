/*
 * Checks the region at each enabling: outside it, the object is switched off before any click
 * handler is attached.
 */
#include "game/services/ads/UIUMPSettingsButton.h"

#include "engine/ui/Button.h"
#include "game/services/ads/AdsManager.h"

namespace Dunefold {

void UIUMPSettingsButton::OnEnabled() {
    if (!AdsManager::IsGDPR()) return Object().SetActive(false);
    if (Button* const button = Object().Get<Button>()) click = button->clicked.Subscribe(AdsManager::ShowCMPFlow);
}

}   // namespace Dunefold
