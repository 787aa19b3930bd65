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

class AbilitiesHolderComponent final : public BaseAbilitiesHolderComponent {
public:
    static FieldTable Fields();
    void Dispose() override;
    void LoadDefaultAbilities();

    void AddAbility(Entity& ability, bool needInit);
    void RemoveAbility(Entity& ability);   // ends it

    // Kept aside, where nobody can execute them.
    void AddAvailableAbility(Entity& ability) { TakeIn(ability, AvailableAbilities); }
    void ActivateAvailableAbility(Entity& ability);   // it stays in the list
    void RemoveToAvailableAbility(Entity& ability);

    Helpers::VOSKPooledArray<Entity*> GetAllAbilities() const;   // those kept aside first

    std::vector<AliveEntity> AvailableAbilities;
    AbilityMap IndexToAbility;

private:
    void Withdraw(Entity& ability);

    std::vector<AssetRef<EntityContainer>> AbilitiesContainers;
};

}   // namespace Components
