// Predicates on what the player has already done once.
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "game/strategies/predicates/WorldPredicate.h"

namespace Predicates {

using Progress = PlayerTutorialProgressComponent;
// Each predicate here returns one flag of the player's progress, which WorldPredicate looks up in
// the default world; target and owner are ignored. The rules take no second parameter, so
// designers have no value to set.
struct IsBoughtSawWeaponFirstTimePredicate final
    : WorldPredicate<IsBoughtSawWeaponFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsBoughtSawWeaponFirstTime; }> {};
struct IsBoughtTowerBlockFirstTimePredicate final
    : WorldPredicate<IsBoughtTowerBlockFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsBoughtTowerBlockFirstTime; }> {};
struct IsGrenadeAbilityUsedFirstTimePredicate final
    : WorldPredicate<IsGrenadeAbilityUsedFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsGrenadeAbilityUsedFirstTime; }> {};
struct IsPlayerMovedBlockFirstTimePredicate final
    : WorldPredicate<IsPlayerMovedBlockFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsPlayerMovedBlockFirstTime; }> {};
struct IsSawUltimateAbilityUsedFirstTimePredicate final
    : WorldPredicate<IsSawUltimateAbilityUsedFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsSawUltimateAbilityUsedFirstTime; }> {};
// As with the others, the answer is false both while the flag is unset and while the progress
// component does not exist. An IsFalsePredicate around it is therefore ready in both cases.
struct IsUpgradedEnergyFirstTimePredicate final
    : WorldPredicate<IsUpgradedEnergyFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsUpgradedEnergyFirstTime; }> {};

}   // namespace Predicates
