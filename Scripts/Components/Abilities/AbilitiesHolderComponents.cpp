/*
 * Keeps a unit's ability entities in lists that own them and in an AbilityMap that finds them by
 * number. Adding goes through TakeIn, which sets the owner and lists the ability, then Init where
 * it is due, then the map. That order matters, because Init fills in the additional numbers that
 * the map reads. Removal leaves the list and the map first and disposes last. The holder by index
 * has a second list for abilities that wait to be activated; the holder by type can load first and
 * initialise later.
 */
#include "Scripts/Components/Abilities/AbilitiesHolderComponents.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <algorithm>
#include <utility>

namespace Components {

namespace {

// Without a container the index is -1, so such abilities compete for one place in the map.
std::int32_t IndexOf(const Entity& ability) {
    const auto* const container = ability.GetComponent<ActorContainerID>();
    return container ? container->ContainerIndex() : -1;
}

// The list is emptied before the first Dispose, so an ability that changes it while ending can't
// upset this loop.
void DisposeAll(std::vector<AliveEntity>& abilities) {
    for (const AliveEntity& ability : std::exchange(abilities, {}))
        if (ability.IsAlive()) ability.Entity->Dispose();
}

}   // namespace

// ---- AbilityMap ------------------------------------------------------------------------------------

Entity* AbilityMap::Find(std::int32_t number) const {
    const auto found = abilities.find(number);
    return found == abilities.end() ? nullptr : found->second.Get();
}

// A living ability keeps its main number: if A has 5 and B comes with 5, an error is logged and B
// doesn't get the place. B still gets its additional numbers. A place whose ability has ended is
// free to take.
void AbilityMap::Add(Entity& ability, std::int32_t mainNumber) {
    AliveEntity& place = abilities[mainNumber];
    if (place.IsAlive() && place.Entity != &ability)
        VOSKDebug::LogError(ability.ID + " has the same index or type as " + place.Entity->ID + ", which keeps it");
    else
        place = &ability;
    AddAdditional(ability);
}

void AbilityMap::AddAdditional(Entity& ability) {
    if (const auto* const additional = ability.GetComponent<AdditionalAbilityIndexComponent>())
        for (const std::int32_t number : additional->AdditionalIndeces) abilities[number] = &ability;
}

void AbilityMap::Remove(const Entity& ability, std::int32_t mainNumber) {
    // Only the ability that holds the main number clears it, so removing one that Add refused
    // leaves the other's place alone.
    if (Find(mainNumber) == &ability) abilities.erase(mainNumber);
    if (const auto* const additional = ability.GetComponent<AdditionalAbilityIndexComponent>())
        for (const std::int32_t number : additional->AdditionalIndeces) abilities.erase(number);
}

// ---- both holders -----------------------------------------------------------------------------------

void BaseAbilitiesHolderComponent::TakeIn(Entity& ability, std::vector<AliveEntity>& list) {
    ability.GetOrAddComponent<AbilityOwnerComponent>().AbilityOwner = Owner;
    if (std::ranges::find(list, &ability, &AliveEntity::Get) == list.end()) list.emplace_back(&ability);
}

void BaseAbilitiesHolderComponent::MarkViewReady() {
    ForEachAbility([](Entity& ability) { ability.GetOrAddComponent<ViewReadyTagComponent>(); });
}

void BaseAbilitiesHolderComponent::Dispose() { DisposeAll(Abilities); }

// ---- by index ---------------------------------------------------------------------------------------

FieldTable AbilitiesHolderComponent::Fields() {
    return foundation::TableOf<&AbilitiesHolderComponent::AbilitiesContainers>();
}

void AbilitiesHolderComponent::LoadDefaultAbilities() {
    for (const auto& container : AbilitiesContainers) {
        Entity& ability = GetEntity(*container);
        // A tagged ability starts at once and can be found by index; the rest are only listed,
        // neither initialised nor indexed here.
        if (ability.ContainsMask<InitOnAddAbilityTagComponent>())
            AddAbility(ability, true);
        else
            AddAvailableAbility(ability);
    }
}

void AbilitiesHolderComponent::AddAbility(Entity& ability, bool needInit) {
    TakeIn(ability, Abilities);
    if (needInit) ability.Init();
    IndexToAbility.Add(ability, IndexOf(ability));
}

void AbilitiesHolderComponent::ActivateAvailableAbility(Entity& ability) {
    if (ability.IsPaused) ability.UnPause();
    AddAbility(ability, true);
}

// The ability lives on, but leaves Abilities and the index, so ForEachAbility no longer visits it.
// ActivateAvailableAbility lifts the pause.
void AbilitiesHolderComponent::RemoveToAvailableAbility(Entity& ability) {
    TakeIn(ability, AvailableAbilities);
    Withdraw(ability);
    ability.Pause();
}

void AbilitiesHolderComponent::RemoveAbility(Entity& ability) {
    // Withdraw reads the ability's container and additional numbers, so it comes before Dispose.
    Withdraw(ability);
    ability.Dispose();
}

void AbilitiesHolderComponent::Withdraw(Entity& ability) {
    std::erase(Abilities, AliveEntity(&ability));
    IndexToAbility.Remove(ability, IndexOf(ability));
}

Helpers::VOSKPooledArray<Entity*> AbilitiesHolderComponent::GetAllAbilities() const {
    // The sum of both sizes is an upper bound, as ended abilities are skipped. An activated
    // ability is in both lists and comes twice: three available, one of them activated, give four
    // entries.
    auto all =
        Helpers::VOSKPooledArray<Entity*>::GetArray(static_cast<int>(AvailableAbilities.size() + Abilities.size()));
    for (const auto* const list : {&AvailableAbilities, &Abilities})
        for (const AliveEntity& ability : *list)
            if (ability.IsAlive()) all.Add(ability.Entity);
    return all;
}

void AbilitiesHolderComponent::Dispose() {
    BaseAbilitiesHolderComponent::Dispose();
    // An activated ability is in this list too, but has ended by now and is skipped.
    DisposeAll(AvailableAbilities);
    IndexToAbility.Clear();
}

// ---- by type ----------------------------------------------------------------------------------------

FieldTable TypeToAbilityContainer::Fields() {
    return foundation::TableOf<&TypeToAbilityContainer::Type, &TypeToAbilityContainer::AbilitiesContainer>();
}

FieldTable AbilitiesByTypeHolderComponent::Fields() {
    return foundation::TableOf<&AbilitiesByTypeHolderComponent::TypeToAbilityContainers>();
}

void AbilitiesByTypeHolderComponent::LoadAbilities() {
    // With needInit false, only abilities tagged with InitOnAddAbilityTagComponent start here;
    // InitAbilities does the rest.
    for (const TypeToAbilityContainer& row : TypeToAbilityContainers)
        AddAbility(GetEntity(*row.AbilitiesContainer, Owner->World), row.Type, false);
}

void AbilitiesByTypeHolderComponent::InitAbilities() {
    ForEachAbility([this](Entity& ability) { TypeIndexToAbility.AddAdditional(ability.Init()); });   // known only now
}

void AbilitiesByTypeHolderComponent::AddAbility(Entity& ability, std::int32_t typeId, bool needInit) {
    TakeIn(ability, Abilities);
    if (needInit || ability.ContainsMask<InitOnAddAbilityTagComponent>()) ability.Init();
    TypeIndexToAbility.Add(ability, typeId);
}

void AbilitiesByTypeHolderComponent::RemoveAbilityByType(std::int32_t typeId) {
    Entity* const ability = TypeIndexToAbility.Find(typeId);
    // A type without an ability, or whose ability has ended, is ignored.
    if (!ability) return;
    std::erase(Abilities, AliveEntity(ability));
    TypeIndexToAbility.Remove(*ability, typeId);
    ability->Dispose();
}

void AbilitiesByTypeHolderComponent::Dispose() {
    BaseAbilitiesHolderComponent::Dispose();
    TypeIndexToAbility.Clear();
}

}   // namespace Components
