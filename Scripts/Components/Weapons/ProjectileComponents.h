// Shots: what a weapon shoots, how that flies, and whom a volley has hit already.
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

class ProjectileHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    AssetRef<ActorContainer> Projectile;
};

class RandomMoveSpeedComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float GetRandomSpeed() const;

private:
    float baseValue = 1;
    Helpers::Range randomRange;
};

class ShrapnelComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int Count() const { return shrapnelCount; }
    float GetRandomAngle() const;   // degrees off the straight line

private:
    int shrapnelCount = 3;
    Helpers::Range shrapnelAngle{3, 6};
};

class RandomDelayComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float GetRandomDelay() const;   // seconds

private:
    Helpers::Range delayRange{0.2f, 0.05f};
};

// ---- on a shot -----------------------------------------------------------------------------------------

class TargetPositionComponent final : public BaseComponent {
public:
    glm::vec3 Position{0};
};

class TargetYLevelComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float YLevel = 0;   // where it meets the ground
};

class ProjectileBatchComponent final : public BaseComponent {
public:
    int BatchId = 0;   // the volley that it belongs to
};

// ---- volleys: one hurts each target only once ------------------------------------------------------------

class ProjectileBatchesGlobalComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool AddHit(int batchId, Entity& target);   // false when the volley has hit that one before
    void ClearBatch(int batchId) { ProjectileBatchesWithShotTargets.erase(batchId); }

    int CurrentIndex = 0;   // of the next volley
    std::unordered_map<int, std::vector<AliveEntity>> ProjectileBatchesWithShotTargets;
};

}   // namespace Components
