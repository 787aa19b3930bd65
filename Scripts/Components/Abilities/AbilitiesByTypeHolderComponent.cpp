/*
 * Keeps a unit's abilities in a list and in a map that finds them by type id. LoadAbilities enters
 * an ability for each loadable row of the table, and InitAbilities later starts them and adds
 * their additional indexes to the map. Adding or removing a single ability changes the list and
 * the map together.
 */
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Components {

FieldTable TypeToAbilityContainer::Fields() {
    return foundation::TableOf<&TypeToAbilityContainer::Type, &TypeToAbilityContainer::AbilitiesContainer>();
}

FieldTable AbilitiesByTypeHolderComponent::Fields() {
    return foundation::TableOf<&AbilitiesByTypeHolderComponent::TypeToAbilityContainers>();
}

void AbilitiesByTypeHolderComponent::LoadAbilities() {
    for (const TypeToAbilityContainer& row : TypeToAbilityContainers)
        if (CanLoad(*row.AbilitiesContainer))
            AddAbility(GetEntity(*row.AbilitiesContainer, Owner->World), row.Type, false);
}

// An ability's additional indexes are known only after its Init.
void AbilitiesByTypeHolderComponent::InitAbilities() {
    ForEachAbility([this](Entity& ability) {
        Start(ability);
        TypeIndexToAbility.AddAdditional(ability);
    });
}

void AbilitiesByTypeHolderComponent::AddAbility(Entity& ability, std::int32_t typeId, bool needInit) {
    Adopt(ability, Abilities);
    // LoadAbilities passes false, so an ability without the tag waits for InitAbilities to start
    // it.
    if (needInit || ability.ContainsMask<InitOnAddAbilityTagComponent>()) Start(ability);
    TypeIndexToAbility.Add(ability, typeId);
}

void AbilitiesByTypeHolderComponent::RemoveAbilityByType(std::int32_t typeId) {
    Entity* const ability = TypeIndexToAbility.Find(typeId);
    if (!ability) return;
    // The list and the map let go of the ability first, since both calls still need the entity.
    std::erase(Abilities, AliveEntity(ability));
    TypeIndexToAbility.Remove(*ability, typeId);
    ability->Dispose();
}

void AbilitiesByTypeHolderComponent::Dispose() {
    BaseAbilitiesHolderComponent::Dispose();
    TypeIndexToAbility.Clear();
}

}   // namespace Components
