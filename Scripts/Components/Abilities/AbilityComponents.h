// What makes an entity an ability.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

/// [Abilities, Tag] Marks an entity as an ability of a unit, as opposed to a unit or a projectile that carries ability
/// systems itself.
class AbilityTagComponent final : public BaseComponent {
public:
    static constexpr std::string_view Features[]{"Additional Ability"};
};

/// [Abilities, Tag] Makes the holder initialise this ability as soon as it is added, instead of keeping it as an
/// available one.
class InitOnAddAbilityTagComponent final : public BaseComponent {};

/// [Abilities, Tag] Marks the parts of a composite ability that an ExecutePassiveAbilityCommand reaches.
class PassiveAbilityTag final : public BaseComponent {};

/// [Abilities, Tag] Present on an ultimate while it runs; predicates read it to refuse a second start.
class AbilityInProgressTagComponent final : public BaseComponent {};

/// [Abilities] Links an ability or a projectile to the unit that it acts for.
class AbilityOwnerComponent final : public BaseComponent {
public:
    AliveEntity AbilityOwner;
};

// Whose place an ability acts from: its owner's, unless it has a view of its own. Any other entity is its own.
const Entity& EntityOnField(const Entity& entity);

/// [Abilities] Further indexes under which the holder finds this ability, so that a strategy need not name its
/// container.
class AdditionalAbilityIndexComponent final : public BaseComponent {
public:
    static constexpr std::string_view Features[]{"Additional Ability"};

    static FieldTable Fields();
    void Init() override;
    std::vector<std::int32_t> AdditionalIndeces;

private:
    std::vector<AdditionalAbilityIdentifier> additionalAbilityIdentifiers;
};

/// [Abilities, Projectiles] The container of what an ability throws; DropGrenadeAbilitySystem reads it.
class AbilityProjectileHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer& Container() const;   // throws if the entity's container lacks this component

    foundation::Needed<AssetRef<ActorContainer>> Projectile;
};

/// [Abilities, UI] Lists the unit's abilities that have a button, in the order of the buttons.
class ActiveAbilityHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    std::vector<std::int32_t> ActiveAbilitiesIndexes;

private:
    std::vector<AssetRef<EntityContainer>> abilities;
};

/// [Abilities, Enemy] Names the ability that an enemy executes on the tower when it is stopped against it.
class ColliderAbilityHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t PassiveAbilityId() const { return passiveAbility ? passiveAbility->ContainerIndex() : 0; }

private:
    AssetRef<EntityContainer> passiveAbility;
};

}   // namespace Components
