// What makes an entity an ability.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

class AbilityTagComponent final : public BaseComponent {};
class InitOnAddAbilityTagComponent final : public BaseComponent {};    // live as soon as its unit has it
class PassiveAbilityTag final : public BaseComponent {};               // a part of a composite one that acts by itself
class AbilityInProgressTagComponent final : public BaseComponent {};   // its long attack goes on

class AbilityOwnerComponent final : public BaseComponent {
public:
    AliveEntity AbilityOwner;   // the unit that it belongs to
};

// Further numbers that the ability answers to.
class AdditionalAbilityIndexComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    std::vector<std::int32_t> AdditionalIndeces;

private:
    std::vector<AdditionalAbilityIdentifier> additionalAbilityIdentifiers;
};

// What the ability throws.
class AbilityProjectileHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<ActorContainer> Projectile;
};

// On the unit: the abilities that have a button, in the order of the buttons.
class ActiveAbilityHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    std::vector<std::int32_t> ActiveAbilitiesIndexes;

private:
    std::vector<AssetRef<EntityContainer>> abilities;
};

// What an enemy executes on the tower that stops it.
class ColliderAbilityHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t PassiveAbilityId() const { return passiveAbility ? passiveAbility->ContainerIndex() : 0; }

private:
    AssetRef<EntityContainer> passiveAbility;
};

}   // namespace Components
