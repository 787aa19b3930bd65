// A weapon's kind, carrier and target.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

/// [Weapon] The weapon that the hero carries when the tower is built.
class WeaponComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<ActorContainer> Weapon;
};

/// [Weapon, Tag] Marks a weapon and names its kind. Ultimates find their weapons by it, and the end of a battle stops
/// all that have it.
class WeaponTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    WeaponIdentifier WeaponId;
};

/// [Weapon] Links a weapon to the block or the hero that carries it.
class WeaponOwnerComponent final : public BaseComponent {
public:
    AliveEntity WeaponOwner;
};

/// [Weapon, Tower] Links a block or the hero to the weapon that it carries.
class CurrentWeaponComponent final : public BaseComponent {
public:
    AliveEntity Weapon;
};

/// [Weapon, AI] The target that a unit's strategy has chosen; its attacks and its aiming read it.
class CurrentAttackTargetComponent final : public BaseComponent {
public:
    AliveEntity CurrentTarget;
};

/// [Weapon, Input, Tag] Present while the player aims the weapon by touch; its strategy then fires at the finger.
class ManualAimingTagComponent final : public BaseComponent {};

/// [Weapon] The angles between which a strategy may turn the weapon.
class RotationAngleLimitsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    Helpers::Range AngleLimits;   // degrees
};

}   // namespace Components
