/*
 * Builds the field tables of the popup windows. The settings and pause windows take in the table
 * of OptionsView, so a control added there is set up for both.
 */
#include "Scripts/Components/UI/Views/Windows/PopupViews.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable WinWindowMonoComponent::Fields() { return foundation::TableOf<&WinWindowMonoComponent::nextButton>(); }

FieldTable LoseWindowMonoComponent::Fields() {
    using Self = LoseWindowMonoComponent;
    return foundation::TableOf<&Self::nextButton, &Self::coinsCollectedText, &Self::doubleCoinsButton>();
}

FieldTable OptionsView::Fields() {
    return foundation::TableOf<&OptionsView::soundIconToggle, &OptionsView::soundButton,
                               &OptionsView::privacyPolicyButton, &OptionsView::supportButton,
                               &OptionsView::closeButton>();
}

FieldTable SettingsWindowMonoComponent::Fields() {
    // This Fields hides the one inherited from OptionsView, so the base table has to be included
    // explicitly.
    return foundation::TableOf<foundation::BaseFields<SettingsWindowMonoComponent, OptionsView>>();
}

FieldTable PauseWindowMonoComponent::Fields() {
    // The shared controls come from the base table; only the button that ends the battle is listed
    // here.
    return foundation::TableOf<foundation::BaseFields<PauseWindowMonoComponent, OptionsView>,
                               &PauseWindowMonoComponent::endBattleButton>();
}

}   // namespace Components
