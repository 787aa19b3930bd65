#include "Scripts/Components/Abilities/BaseAbilitiesHolderComponent.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <algorithm>
#include <utility>

namespace Components {

void BaseAbilitiesHolderComponent::DisposeAll(std::vector<AliveEntity>& abilities) {
    for (const AliveEntity& ability : std::exchange(abilities, {}))
        if (ability.IsAlive()) ability.Entity->Dispose();
}

void BaseAbilitiesHolderComponent::Adopt(Entity& ability, std::vector<AliveEntity>& list) {
    ability.GetOrAddComponent<AbilityOwnerComponent>().AbilityOwner = Owner;
    if (std::ranges::find(list, &ability, &AliveEntity::Get) == list.end()) list.emplace_back(&ability);
}

void BaseAbilitiesHolderComponent::MarkViewReady() {
    ForEachAbility([](Entity& ability) { ability.GetOrAddComponent<ViewReadyTagComponent>(); });
}

void BaseAbilitiesHolderComponent::Dispose() { DisposeAll(Abilities); }

}   // namespace Components
