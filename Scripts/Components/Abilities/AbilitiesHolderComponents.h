// The abilities of a unit: by the container that each is made from, or by type. They belong to the unit and end with
// it.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/core/collections/VOSKPooledArray.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace Components {

// Abilities by number. Each has a main one of its own, and may have additional ones, which it takes over from others.
class AbilityMap {
public:
    Entity* Find(std::int32_t number) const;   // null when there is none, or it has ended
    void Add(Entity& ability, std::int32_t mainNumber);
    void AddAdditional(Entity& ability);
    void Remove(const Entity& ability, std::int32_t mainNumber);
    void Clear() { abilities.clear(); }

private:
    std::unordered_map<std::int32_t, AliveEntity> abilities;
};

class BaseAbilitiesHolderComponent : public BaseComponent {
public:
    void Dispose() override;
    void MarkViewReady();   // on all abilities: they have no view but their unit's

    // Those that live. The visitor may add and remove some.
    template <class Visit> void ForEachAbility(Visit visit) const {
        for (const AliveEntity& ability : std::vector(Abilities))
            if (ability.IsAlive()) visit(*ability.Entity);
    }

    std::vector<AliveEntity> Abilities;

protected:
    void TakeIn(Entity& ability, std::vector<AliveEntity>& list);
};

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
