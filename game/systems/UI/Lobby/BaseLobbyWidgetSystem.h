#pragma once

#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "game/systems/UI/BaseWindowSystem.h"

#include <string_view>

namespace Systems {

// Draws a button or a widget of the lobby through the access identifiers of its view. A part that the view lacks is
// skipped.
class BaseLobbyWidgetSystem : public BaseWindowSystem {
protected:
    UIAccessMonoComponent* Access() const;   // or null

    void OnPress(std::function<void()> reaction);   // listens to the part "Button"
    void SetText(std::int32_t part, std::string_view text) const;
    void ShowText(std::int32_t part, bool isShown) const;
    void ShowHolder(std::int32_t part, bool isShown) const;
    void SetLook(std::int32_t visualStyle, bool isInteractable) const;

    void DrawPurchase(std::int32_t purchaseId) const;        // its icon and its price
    void DrawAffordability(std::int32_t purchaseId) const;   // active only while the player can pay
};

}   // namespace Systems
