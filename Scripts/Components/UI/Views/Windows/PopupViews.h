// The parts of the four popups: win, lose, settings and pause.
#pragma once

#include "Scripts/Components/UI/Views/Buttons/Toggles.h"
#include "engine/ui/Text.h"

namespace Components {

// Gives the code that runs the win popup its one button; what a press does is decided there.
class WinWindowMonoComponent final : public BehaviourOf<WinWindowMonoComponent> {
public:
    static FieldTable Fields();
    Button& NextButton() const { return *nextButton; }

private:
    foundation::Needed<Link<Button>> nextButton;
};

// Offers the way onward, the text for the collected coins and the button for doubling them. The
// window computes no amounts itself; callers write the text through the reference.
class LoseWindowMonoComponent final : public BehaviourOf<LoseWindowMonoComponent> {
public:
    static FieldTable Fields();
    Button& NextButton() const { return *nextButton; }
    Text& CoinsCollectedText() const { return *coinsCollectedText; }
    Button& DoubleCoinsButton() const { return *doubleCoinsButton; }

private:
    foundation::Needed<Link<Button>> nextButton, doubleCoinsButton;
    foundation::Needed<Link<Text>> coinsCollectedText;
};

// The controls that the settings and pause windows have in common.
class OptionsView : public Behaviour {
public:
    static FieldTable Fields();
    // The icon and the button are separate parts, and nothing here keeps them in step with each
    // other.
    TogglePointMonoComponent& SoundIconToggle() const { return *soundIconToggle; }
    ToggleButtonMonoComponent& SoundButton() const { return *soundButton; }
    Button& PrivacyPolicyButton() const { return *privacyPolicyButton; }
    Button& SupportButton() const { return *supportButton; }
    Button& CloseButton() const { return *closeButton; }

private:
    // These are private, so the derived windows also go through the accessors, while their field
    // tables include the links by way of BaseFields.
    foundation::Needed<Link<TogglePointMonoComponent>> soundIconToggle;
    foundation::Needed<Link<ToggleButtonMonoComponent>> soundButton;
    foundation::Needed<Link<Button>> privacyPolicyButton, supportButton, closeButton;
};

// Adds no control to OptionsView; it exists as a concrete type with its own field table.
class SettingsWindowMonoComponent final : public BehaviourOf<SettingsWindowMonoComponent, OptionsView> {
public:
    static FieldTable Fields();
};

// Extends the shared controls with a button to leave the battle. A control needed by both windows
// belongs in OptionsView instead.
class PauseWindowMonoComponent final : public BehaviourOf<PauseWindowMonoComponent, OptionsView> {
public:
    static FieldTable Fields();
    Button& EndBattleButton() const { return *endBattleButton; }

private:
    foundation::Needed<Link<Button>> endBattleButton;
};

}   // namespace Components
