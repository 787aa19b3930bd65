/*
 * Handles the owning side of a unit's abilities: checking a container before loading, adopting,
 * starting and disposing. Init and Dispose of an ability run under Log::Guard, with the ability's
 * name or ID for the log, so that one failure doesn't stop the others.
 */
#include "Scripts/Components/Abilities/BaseAbilitiesHolderComponent.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "foundation/Log.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <algorithm>
#include <utility>

namespace Components {

void BaseAbilitiesHolderComponent::DisposeAll(std::vector<AliveEntity>& abilities) {
    // The list is emptied first, so an ability that reaches it while being disposed doesn't
    // disturb the loop.
    for (const AliveEntity& ability : std::exchange(abilities, {}))
        if (Entity* const entity = ability.Get()) foundation::Log::Guard(entity->ID, [=] { entity->Dispose(); });
}

bool BaseAbilitiesHolderComponent::CanLoad(const EntityContainer& ability) const {
    // Climbs from the owner through the AbilityOwner links that Adopt sets. If a hero of container
    // 3 has an ability of container 8 which lists 3 in turn, the climb passes 8, meets 3 and
    // refuses it.
    for (const Entity* unit = Owner; unit;) {
        const auto* const container = unit->GetComponent<ActorContainerID>();
        if (container && container->ContainerIndex() == ability.ContainerIndex()) {
            VOSKDebug::LogError("container " + ability.Name() + " is among its own abilities, through " + Owner->ID);
            return false;
        }
        const auto* const owner = unit->GetComponent<AbilityOwnerComponent>();
        unit = owner ? owner->AbilityOwner.Get() : nullptr;
    }
    return true;
}

void BaseAbilitiesHolderComponent::Adopt(Entity& ability, std::vector<AliveEntity>& list) {
    ability.GetOrAddComponent<AbilityOwnerComponent>().AbilityOwner = Owner;
    // Listed once however often it is adopted; the owner link is renewed each time.
    if (std::ranges::find(list, &ability, &AliveEntity::Get) == list.end()) list.emplace_back(&ability);
}

void BaseAbilitiesHolderComponent::Start(Entity& ability) {
    foundation::Log::Guard(ability.NameInLog(), [&] { ability.Init(); });
}

void BaseAbilitiesHolderComponent::MarkViewReady() {
    // A new tag replaces the old one, so that the ability hears of each new view.
    ForEachAbility([](Entity& ability) { ability.AddComponent<ViewReadyTagComponent>(); });
}

void BaseAbilitiesHolderComponent::Dispose() { DisposeAll(Abilities); }

}   // namespace Components
