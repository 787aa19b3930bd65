/*
 * Hands out the parts of the lobby window by reference, and leaves it to the callers to react to
 * the buttons and to create actors from the containers. The accessors dereference their links
 * unchecked, so the fields must be set first.
 */
#pragma once

#include "Scripts/Components/UI/Views/Buttons/Buttons.h"
#include "Scripts/Components/UI/Views/Buttons/ToggleMenu.h"
#include "framework/engine-binding/containers/EntityContainer.h"

namespace Components {

// The parts of the lobby window, and the containers of the buttons that it places beside the blocks.
class LobbyUIMonoComponent final : public BehaviourOf<LobbyUIMonoComponent> {
public:
    static FieldTable Fields();
    Button& StartButton() const { return *startButton; }
    // The containers are returned as const, so callers can read them but not change them through
    // this window.
    const ActorContainer& BuyButtonsActorContainer() const { return *buyButtonsActorContainer; }
    const ActorContainer& BlockUpgradeButtonContainer() const { return *blockUpgradeButtonContainer; }
    const ActorContainer& WeaponUpgradeButtonContainer() const { return *weaponUpgradeButtonContainer; }
    ButtonWithTextMonoComponent& GlobalMapButton() const { return *globalMapButton; }
    Button& SettingsButton() const { return *settingsButton; }
    // The type is written with its namespace because this accessor has the same name and would
    // hide it inside the class.
    Components::ToggleMenuMonoComponent& ToggleMenuMonoComponent() const { return *toggleMenuMonoComponent; }

private:
    foundation::Needed<Link<Button>> startButton, settingsButton;
    foundation::Needed<AssetRef<ActorContainer>> buyButtonsActorContainer, blockUpgradeButtonContainer,
        weaponUpgradeButtonContainer;
    foundation::Needed<Link<ButtonWithTextMonoComponent>> globalMapButton;
    foundation::Needed<Link<Components::ToggleMenuMonoComponent>> toggleMenuMonoComponent;
};

}   // namespace Components
