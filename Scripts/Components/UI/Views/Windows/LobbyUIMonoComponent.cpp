/*
 * Lists the lobby window's buttons, its toggle menu and the three button containers in the field
 * table, so that they can be set from outside the class.
 */
#include "Scripts/Components/UI/Views/Windows/LobbyUIMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LobbyUIMonoComponent::Fields() {
    using Self = LobbyUIMonoComponent;
    return foundation::TableOf<&Self::startButton, &Self::buyButtonsActorContainer, &Self::blockUpgradeButtonContainer,
                               &Self::weaponUpgradeButtonContainer, &Self::globalMapButton, &Self::settingsButton,
                               &Self::toggleMenuMonoComponent>();
}

}   // namespace Components
