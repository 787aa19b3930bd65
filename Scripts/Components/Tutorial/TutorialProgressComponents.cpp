/*
 * Lists which parts of the tutorial's progress are saved, and under which key.
 */
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;
using foundation::SavedCount;

FieldTable PlayerTutorialProgressComponent::Fields() {
    using Self = PlayerTutorialProgressComponent;
    // The keys tie saved values to fields: a new field needs an unused key, and giving an old key
    // to another field would load existing saves into the wrong one. CurrentStep is saved as a
    // count, the rest as plain values.
    return foundation::TableOf<
        Keyed<SavedCount<&Self::CurrentStep>, 0>, Keyed<Saved<&Self::ShowTutorial>, 1>,
        Keyed<Saved<&Self::IsGrenadeAbilityUsedFirstTime>, 2>, Keyed<Saved<&Self::IsBoughtTowerBlockFirstTime>, 3>,
        Keyed<Saved<&Self::IsUpgradedEnergyFirstTime>, 4>, Keyed<Saved<&Self::IsBoughtSawWeaponFirstTime>, 5>,
        Keyed<Saved<&Self::IsSawUltimateAbilityUsedFirstTime>, 6>,
        Keyed<Saved<&Self::IsPlayerMovedBlockFirstTime>, 7>>();
}

// Keys count per component, so 0 does not clash with the one above.
FieldTable TutorialInfoComponent::Fields() {
    return foundation::TableOf<Keyed<Saved<&TutorialInfoComponent::IsFirstBattlePassed>, 0>>();
}

}   // namespace Components
