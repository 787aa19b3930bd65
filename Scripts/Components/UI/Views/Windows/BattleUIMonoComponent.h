/*
 * Gives other code access to the controls of the battle window: the energy bar and its text, the
 * reward button, the touch area and the pause button. It holds no battle logic and keeps no state
 * beyond the links.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"

namespace Components {

class BattleUIMonoComponent final : public BehaviourOf<BattleUIMonoComponent> {
public:
    static FieldTable Fields();
    Slider& EnergyProgressBar() const { return *energyProgressBar; }
    Text& EnergyText() const { return *energyText; }
    Button& EnergyRewardButton() const { return *energyRewardButton; }
    Text& EnergyRewardText() const { return *energyRewardText; }
    RectTransform& TouchBoundsRect() const { return *touchBoundsRect; }   // where a touch aims the hero's weapon
    Button& PauseButton() const { return *pauseButton; }

private:
    // The accessors dereference these links unchecked, so they must be set before the first call.
    foundation::Needed<Link<Slider>> energyProgressBar;
    foundation::Needed<Link<Text>> energyText, energyRewardText;
    foundation::Needed<Link<Button>> energyRewardButton, pauseButton;
    foundation::Needed<Link<RectTransform>> touchBoundsRect;
};

}   // namespace Components
