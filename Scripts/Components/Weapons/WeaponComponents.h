// What a weapon is, whose it is, and whom it shoots at.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec3.hpp>

namespace Components {

class WeaponTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    WeaponIdentifier WeaponId;
};

class WeaponOwnerComponent final : public BaseComponent {
public:
    AliveEntity WeaponOwner;   // the block or the hero that carries it
};

class CurrentWeaponComponent final : public BaseComponent {   // on the block or the hero
public:
    AliveEntity Weapon;
};

class CurrentAttackTargetComponent final : public BaseComponent {
public:
    AliveEntity CurrentTarget;
};

class ManualAimingTagComponent final : public BaseComponent {};   // the player aims it

class RotationAngleLimitsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    Helpers::Range AngleLimits;   // degrees
};

// ---- area hits ---------------------------------------------------------------------------------------

class AOERadiusComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float radius = 3;
};

class RadiusComponent final : public BaseComponent {   // of anything else
public:
    static FieldTable Fields();
    float Radius = 3;
    int Version = 0;
    bool IsDirty = false;
};

// What an enemy executes on the tower that stops it.
class ColliderAbilityHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t PassiveAbilityId() const { return passiveAbility ? passiveAbility->ContainerIndex() : 0; }

private:
    AssetRef<EntityContainer> passiveAbility;
};

// ---- ultimates -----------------------------------------------------------------------------------------

class UltimateInProgressTagComponent final : public BaseComponent {};   // on each weapon that takes part

class DamageMultiplierComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float multiplier = 5;
};

// Where all laser guns, or all plasma guns, aim.
class CurrentLaserAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};
class CurrentPlasmaAttackPointComponent final : public BaseComponent {
public:
    glm::vec3 AttackPoint{0};
};

}   // namespace Components
