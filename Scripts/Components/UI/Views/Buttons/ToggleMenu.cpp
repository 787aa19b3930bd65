/*
 * Passes a click on a tab upwards and applies the looks of the tabs. The tab's button raises
 * Clicked with the section, and the menu repeats it as SectionSelected. A click changes no look by
 * itself: that happens when SelectSection or LockSection is called. Subscriptions last from
 * OnEnabled to OnDisabled, so enabling again does not deliver a click twice.
 */
#include "Scripts/Components/UI/Views/Buttons/ToggleMenu.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable ToggleMenuButtonStyle::Fields() {
    using Self = ToggleMenuButtonStyle;
    return foundation::TableOf<&Self::StyleId, &Self::Background, &Self::ButtonSize, &Self::NotActiveIconActive,
                               &Self::ActiveIconActive, &Self::LockIconActive>();
}

FieldTable ToggleMenuButtonMonoComponent::Fields() {
    using Self = ToggleMenuButtonMonoComponent;
    return foundation::TableOf<&Self::id, &Self::mainRect, &Self::background, &Self::activeIcon, &Self::notActiveIcon,
                               &Self::lockedIcon, &Self::label, &Self::styles>();
}

void ToggleMenuButtonMonoComponent::OnEnabled() {
    auto* const button = Object().Get<Button>();
    if (!button) return;
    // The state is read at the time of the click, so a tab locked after subscribing falls silent
    // without being unsubscribed.
    click = button->clicked.Subscribe([this] {
        if (State != MenuButtonState::Locked) Clicked.Invoke(id);
    });
}

void ToggleMenuButtonMonoComponent::SetVisualStyle(std::int32_t styleId) {
    const auto style = std::ranges::find(styles, styleId, [](const auto& one) { return one.StyleId.Id; });
    if (style == styles.end()) return;
    background->SetSprite(style->Background.get());
    activeIcon->SetActive(style->ActiveIconActive);
    notActiveIcon->SetActive(style->NotActiveIconActive);
    // The label has no flag of its own. It shows exactly when the active icon does.
    label->Object().SetActive(style->ActiveIconActive);
    lockedIcon->SetActive(style->LockIconActive);
    mainRect->SetSizeDelta(style->ButtonSize);
}

FieldTable ToggleMenuMonoComponent::Fields() {
    return foundation::TableOf<&ToggleMenuMonoComponent::toggleMenuButtons>();
}

void ToggleMenuMonoComponent::OnEnabled() {
    for (const auto& tab : toggleMenuButtons)
        clicks.push_back(tab->Clicked.Subscribe([this](std::int32_t sectionId) { SectionSelected.Invoke(sectionId); }));
}

// An id that no tab has locks nothing.
void ToggleMenuMonoComponent::LockSection(std::int32_t sectionId) {
    for (const auto& tab : toggleMenuButtons) {
        if (tab->Id() != sectionId) continue;
        tab->SetVisualStyle(Identifiers::Locked);
        tab->State = MenuButtonState::Locked;
    }
}

// With tabs 1, 2 and 3, of which 3 is locked, selecting 2 gives tab 1 the inactive look and tab 2
// the active one, while 3 keeps its locked look. SelectedSectionId changes only if some tab has
// the id.
void ToggleMenuMonoComponent::SelectSection(std::int32_t sectionId) {
    for (const auto& tab : toggleMenuButtons) {
        if (tab->Id() == sectionId) {
            tab->SetVisualStyle(Identifiers::Active);
            SelectedSectionId = sectionId;
        } else if (tab->State != MenuButtonState::Locked) {
            tab->SetVisualStyle(Identifiers::NotActive);
        }
    }
}

}   // namespace Components
