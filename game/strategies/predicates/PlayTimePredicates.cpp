// Predicates on how long the player has played, and how many ads were shown in that time.
#include "Scripts/Components/Services/AdComponents.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "game/strategies/predicates/WorldPredicate.h"

namespace Predicates {

using Time = PlayTimeInfoComponent;
struct PlayTimeMoreThenPredicate final
    : WorldPredicate<PlayTimeMoreThenPredicate, [](const Time& time, float value) { return time.PlayTime() > value; }> {
};
struct CurrentSessionTimeMoreThenPredicate final
    : WorldPredicate<CurrentSessionTimeMoreThenPredicate,
                     [](const Time& time, float value) { return time.CurrentSessionTime > value; }> {};

struct InterAdsShownMoreThenPredicate final
    : WorldPredicate<InterAdsShownMoreThenPredicate,
                     [](const InterstitialInfoComponent& ads, int value) { return ads.InterAdsShowed > value; }> {};

}   // namespace Predicates
