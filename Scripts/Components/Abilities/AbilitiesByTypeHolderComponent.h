#pragma once

#include "Scripts/Components/Abilities/AbilityMap.h"
#include "Scripts/Components/Abilities/BaseAbilitiesHolderComponent.h"
#include "engine/assets/Assets.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

struct TypeToAbilityContainer {
    static FieldTable Fields();
    AbilityTypeIdentifier Type;
    foundation::Needed<AssetRef<EntityContainer>> AbilitiesContainer;
};

/// [Abilities, Weapon, Holder] The abilities of a weapon, found by ability type, so that one strategy serves many
/// weapons. WeaponAbilitySystem loads and executes them.
class AbilitiesByTypeHolderComponent final : public BaseAbilitiesHolderComponent {
public:
    static FieldTable Fields();
    void Dispose() override;
    void LoadAbilities();   // while the unit's systems are initialised
    void InitAbilities();   // after the unit is initialised

    void AddAbility(Entity& ability, std::int32_t typeId, bool needInit);
    void RemoveAbilityByType(std::int32_t typeId);   // disposes the ability

    AbilityMap TypeIndexToAbility;

private:
    std::vector<TypeToAbilityContainer> TypeToAbilityContainers;
};

}   // namespace Components
