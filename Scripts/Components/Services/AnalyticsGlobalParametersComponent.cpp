/*
 * Lists the analytics values that outlast a run, under the keys 0 to 7 that identify them in
 * packed data, so a key must keep its meaning for as long as such data is read.
 */
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::BySetter;
using foundation::Keyed;
using foundation::Saved;
using foundation::SavedCount;

// The setters mark the component dirty without comparing values, so unpacking does so even when
// nothing differs. Members left out of this table, such as CurrentStageOrder, are neither packed
// nor saved.
FieldTable AnalyticsGlobalParametersComponent::Fields() {
    using Self = AnalyticsGlobalParametersComponent;
    // Unpacking goes through the setters and so marks the component dirty. Loading a save does not.
    return foundation::TableOf<
        Keyed<BySetter<Saved<&Self::isPlayerPayer>, &Self::SetIsPlayerPayer>, 0>,
        Keyed<BySetter<SavedCount<&Self::levelCount>, &Self::SetLevelCount>, 1>,
        Keyed<BySetter<Saved<&Self::maxStageCount>, &Self::SetMaxStageCount>, 2>,
        Keyed<BySetter<SavedCount<&Self::interstitialWatchedCount>, &Self::SetInterstitialWatchedCount>, 3>,
        Keyed<BySetter<SavedCount<&Self::rewardedWatchedCount>, &Self::SetRewardedWatchedCount>, 4>,
        Keyed<BySetter<SavedCount<&Self::levelTryCount>, &Self::SetLevelTryCount>, 5>,
        Keyed<BySetter<SavedCount<&Self::sessionCount>, &Self::SetSessionCount>, 6>,
        Keyed<BySetter<Saved<&Self::isFirstStart>, &Self::SetIsFirstStart>, 7>>();
}

}   // namespace Components
