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
    AssetRef<EntityContainer> AbilitiesContainer;
};

class AbilitiesByTypeHolderComponent final : public BaseAbilitiesHolderComponent {
public:
    static FieldTable Fields();
    void Dispose() override;
    void LoadAbilities();   // with the unit itself
    void InitAbilities();   // once the unit is live

    void AddAbility(Entity& ability, std::int32_t typeId, bool needInit);
    void RemoveAbilityByType(std::int32_t typeId);   // ends it

    AbilityMap TypeIndexToAbility;

private:
    std::vector<TypeToAbilityContainer> TypeToAbilityContainers;
};

}   // namespace Components
