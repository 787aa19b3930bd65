/*
 * Reaches the parts of a widget's view by identifier and writes to them. Each call looks the view
 * up anew through Access(), so a missing actor, access component or part makes that step do
 * nothing. The purchase methods read the world's purchase holder: DrawPurchase fills in the icon
 * and the price, while DrawAffordability turns the player's resources into a look.
 */
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/UI/IconComponent.h"
#include "Scripts/Components/UI/Views/Buttons/VisualStyleSetters.h"
#include "framework/core/SingleOf.h"

namespace Systems {

UIAccessMonoComponent* BaseLobbyWidgetSystem::Access() const {
    return Actor ? Actor->TryGetComponent<UIAccessMonoComponent>() : nullptr;
}

void BaseLobbyWidgetSystem::OnPress(std::function<void()> reaction) {
    // Without a button in the view the reaction is dropped, and no press will ever call it.
    if (Button* const button = Access() ? Access()->GetButton(Identifiers::Button) : nullptr)
        OnClick(*button, std::move(reaction));
}

void BaseLobbyWidgetSystem::SetText(std::int32_t part, std::string_view text) const {
    if (Text* const label = Access() ? Access()->GetTextMeshProUGUI(part) : nullptr) label->SetText(text);
}

void BaseLobbyWidgetSystem::ShowText(std::int32_t part, bool isShown) const {
    if (Text* const label = Access() ? Access()->GetTextMeshProUGUI(part) : nullptr) label->Object().SetActive(isShown);
}

void BaseLobbyWidgetSystem::ShowHolder(std::int32_t part, bool isShown) const {
    if (RectTransform* const holder = Access() ? Access()->GetRectTransform(part) : nullptr)
        holder->Object().SetActive(isShown);
}

void BaseLobbyWidgetSystem::SetLook(std::int32_t visualStyle, bool isInteractable) const {
    const UIAccessMonoComponent* const access = Access();
    if (!access) return;
    // The button and the style setters are separate parts: a view that has no button still takes
    // on the style.
    if (Button* const button = access->GetButton(Identifiers::Button)) button->isInteractable = isInteractable;
    for (auto* const setter : access->GetGenericComponents<VisualStyleSetterBase>(Identifiers::VisualStyleSetter))
        setter->SetVisualStyle(visualStyle);
}

void BaseLobbyWidgetSystem::DrawPurchase(std::int32_t purchaseId) const {
    const Entity* const purchase = SingleOf<PurchaseGlobalHolderComponent>(*Owner->World).TryGetPurchase(purchaseId);
    if (!purchase || !Access()) return;
    const auto* const icon = purchase->GetComponent<IconComponent>();
    // A purchase without an icon keeps the sprite that the view already has, just as one without
    // costs keeps its text below.
    if (Image* const image = Access()->GetImage(Identifiers::Icon); image && icon) image->SetSprite(icon->Icon.get());

    std::string price;
    if (const auto* const costs = purchase->GetComponent<PurchaseCostHolderComponent>())
        for (const auto& cost : costs->Price.Counters()) price += std::to_string(cost->Value());
    if (!price.empty()) SetText(Identifiers::Text, price);
}

void BaseLobbyWidgetSystem::DrawAffordability(std::int32_t purchaseId) const {
    // One answer picks both the style and the press state, so a button drawn as NotActive can't be
    // pressed either.
    const bool canPay = SingleOf<PurchaseGlobalHolderComponent>(*Owner->World).IsPlayerHasEnoughResources(purchaseId);
    SetLook(canPay ? Identifiers::Active : Identifiers::NotActive, canPay);
}

}   // namespace Systems
