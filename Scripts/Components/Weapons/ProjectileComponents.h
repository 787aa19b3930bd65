// Projectiles: what a weapon fires, how it flies, and which targets a volley has hit.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <unordered_map>
#include <vector>

#include <glm/vec3.hpp>

namespace Components {

// ---- on what shoots ------------------------------------------------------------------------------------

/// [Projectiles, Holder] The container of the projectile that a shooting ability spawns.
class ProjectileHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const ActorContainer& Container() const;   // throws if the entity's container lacks this component

    foundation::Needed<AssetRef<ActorContainer>> Projectile;
};

/// [Projectiles, Movement] Gives each pellet of a volley its own speed: a base value plus a random offset.
class RandomMoveSpeedComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float GetRandomSpeed() const;

private:
    float baseValue = 1;
    Helpers::Range randomRange;
};

/// [Projectiles, Weapon] How many pellets ShrapnelAttackProjectileSystem fires in a volley, and how far they spread.
class ShrapnelComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int Count() const { return shrapnelCount; }
    float GetRandomAngle() const;   // degrees off the straight line

private:
    int shrapnelCount = 3;
    Helpers::Range shrapnelAngle{3, 6};
};

/// [Projectiles, Time] A range of seconds from which a delay is drawn at random.
class RandomDelayComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float GetRandomDelay() const;   // seconds

private:
    Helpers::Range delayRange{0.2f, 0.05f};
};

// ---- on a shot -----------------------------------------------------------------------------------------

/// [Projectiles] The world position that a projectile is aimed at.
class TargetPositionComponent final : public BaseComponent {
public:
    glm::vec3 Position{0};
};

/// [Projectiles] The height at which a projectile meets the ground; ProjectileCollisionSystem ends it there.
class TargetYLevelComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float YLevel = 0;
};

/// [Projectiles] Names the volley of a projectile, so that the volley hurts each target only once.
class ProjectileBatchComponent final : public BaseComponent {
public:
    int BatchId = 0;
};

// ---- volleys: one hurts each target only once ------------------------------------------------------------

/// [Projectiles, Global] Numbers the volleys and remembers which targets each of them has hit.
class ProjectileBatchesGlobalComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool AddHit(int batchId, Entity& target);   // false if the volley has hit this target before
    void ClearBatch(int batchId) { ProjectileBatchesWithShotTargets.erase(batchId); }

    int CurrentIndex = 0;   // the id of the next volley
    std::unordered_map<int, std::vector<AliveEntity>> ProjectileBatchesWithShotTargets;
};

}   // namespace Components
