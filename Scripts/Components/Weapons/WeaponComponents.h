// What a weapon is, whose it is, and whom it shoots at.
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

}   // namespace Components
