// The abilities of a unit: by the container that each is made from, or by type. They belong to the unit and end with
// it.
#pragma once

#include "Scripts/Components/Abilities/AbilityMap.h"
#include "Scripts/Components/Abilities/BaseAbilitiesHolderComponent.h"
#include "engine/assets/Assets.h"
#include "framework/core/collections/VOSKPooledArray.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <vector>

namespace Components {

/// [Abilities, Holder] The abilities of the hero or an enemy, found by container index. AbilitiesSystem loads and
/// executes them.
class AbilitiesHolderComponent final : public BaseAbilitiesHolderComponent {
public:
    static FieldTable Fields();
    void Dispose() override;
    void LoadDefaultAbilities();

    void AddAbility(Entity& ability, bool needInit);
    void RemoveAbility(Entity& ability);   // disposes the ability

    // Available abilities belong to the unit, but can't be executed until they are activated.
    void AddAvailableAbility(Entity& ability) { Adopt(ability, AvailableAbilities); }
    void ActivateAvailableAbility(Entity& ability);   // the ability stays in AvailableAbilities too
    void RemoveToAvailableAbility(Entity& ability);

    Helpers::VOSKPooledArray<Entity*> GetAllAbilities() const;   // available abilities first

    std::vector<AliveEntity> AvailableAbilities;
    AbilityMap IndexToAbility;

private:
    void Withdraw(Entity& ability);

    std::vector<AssetRef<EntityContainer>> AbilitiesContainers;
};

}   // namespace Components
