/*
 * Lists the linked controls of the battle window in a field table, which is how the private
 * members get their values.
 */
#include "Scripts/Components/UI/Views/Windows/BattleUIMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable BattleUIMonoComponent::Fields() {
    using Self = BattleUIMonoComponent;
    return foundation::TableOf<&Self::energyProgressBar, &Self::energyText, &Self::energyRewardButton,
                               &Self::energyRewardText, &Self::touchBoundsRect, &Self::pauseButton>();
}

}   // namespace Components
