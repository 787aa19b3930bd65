/*
 * Maps numbers to abilities without owning them: entries are AliveEntity handles, so an ability
 * that has ended reads as null even while its entry remains.
 */
#include "Scripts/Components/Abilities/AbilityMap.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Components {

Entity* AbilityMap::Find(std::int32_t number) const {
    const auto found = abilities.find(number);
    return found == abilities.end() ? nullptr : found->second.Get();
}

void AbilityMap::Add(Entity& ability, std::int32_t mainNumber) {
    AliveEntity& place = abilities[mainNumber];
    // The first living ability wins a main number; adding the same one again is no error.
    if (place.IsAlive() && place.Entity != &ability)
        VOSKDebug::LogError(ability.ID + " has the same index or type as " + place.Entity->ID + ", which keeps it");
    else
        place = &ability;
    // Runs even when the main number was refused. Additional numbers overwrite: if A is under 7
    // and B brings 7 as an additional one, Find(7) gives B.
    AddAdditional(ability);
}

void AbilityMap::AddAdditional(Entity& ability) {
    if (const auto* const additional = ability.GetComponent<AdditionalAbilityIndexComponent>())
        for (const std::int32_t number : additional->AdditionalIndeces) abilities[number] = &ability;
}

void AbilityMap::Remove(const Entity& ability, std::int32_t mainNumber) {
    if (Find(mainNumber) == &ability) abilities.erase(mainNumber);
    if (const auto* const additional = ability.GetComponent<AdditionalAbilityIndexComponent>())
        for (const std::int32_t number : additional->AdditionalIndeces) abilities.erase(number);
}

}   // namespace Components
