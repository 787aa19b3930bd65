/*
 * Keeps a unit's abilities in two lists: active ones, which a map finds by container index, and
 * available ones, which wait outside it. LoadDefaultAbilities activates an ability that has the
 * init-on-add tag and makes the rest available. ActivateAvailableAbility starts an ability and
 * enters it in the map; RemoveToAvailableAbility takes it out again and pauses it.
 */
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Components {

namespace {

std::int32_t IndexOf(const Entity& ability) {
    const auto* const container = ability.GetComponent<ActorContainerID>();
    // An ability without an ActorContainerID is entered, and later withdrawn, under -1.
    return container ? container->ContainerIndex() : -1;
}

}   // namespace

FieldTable AbilitiesHolderComponent::Fields() {
    return foundation::TableOf<&AbilitiesHolderComponent::AbilitiesContainers>();
}

void AbilitiesHolderComponent::LoadDefaultAbilities() {
    for (const auto& container : AbilitiesContainers) {
        if (!CanLoad(*container)) continue;
        Entity& ability = GetEntity(*container);
        if (ability.ContainsMask<InitOnAddAbilityTagComponent>())
            AddAbility(ability, true);
        else
            AddAvailableAbility(ability);
    }
}

void AbilitiesHolderComponent::AddAbility(Entity& ability, bool needInit) {
    Adopt(ability, Abilities);
    if (needInit) Start(ability);
    IndexToAbility.Add(ability, IndexOf(ability));
}

void AbilitiesHolderComponent::ActivateAvailableAbility(Entity& ability) {
    // An ability that came back through RemoveToAvailableAbility is still paused here.
    if (ability.IsPaused) ability.UnPause();
    AddAbility(ability, true);
}

void AbilitiesHolderComponent::RemoveToAvailableAbility(Entity& ability) {
    Adopt(ability, AvailableAbilities);
    Withdraw(ability);
    ability.Pause();
}

void AbilitiesHolderComponent::RemoveAbility(Entity& ability) {
    Withdraw(ability);
    ability.Dispose();
}

// IndexOf reads a component of the ability, so RemoveAbility calls this before it disposes the
// entity.
void AbilitiesHolderComponent::Withdraw(Entity& ability) {
    std::erase(Abilities, AliveEntity(&ability));
    IndexToAbility.Remove(ability, IndexOf(ability));
}

Helpers::VOSKPooledArray<Entity*> AbilitiesHolderComponent::GetAllAbilities() const {
    // The size is an upper bound, because dead abilities are skipped: 2 available and 3 active
    // ones, one of them dead, give 4 entries.
    auto all =
        Helpers::VOSKPooledArray<Entity*>::GetArray(static_cast<int>(AvailableAbilities.size() + Abilities.size()));
    for (const auto* const list : {&AvailableAbilities, &Abilities})
        for (const AliveEntity& ability : *list)
            if (ability.IsAlive()) all.Add(ability.Entity);
    return all;
}

void AbilitiesHolderComponent::Dispose() {
    BaseAbilitiesHolderComponent::Dispose();
    DisposeAll(AvailableAbilities);
    IndexToAbility.Clear();
}

}   // namespace Components
