// The settings and the state of a draw rule that shows rewards as particles. No system reads them.
#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "engine/render/ParticleRenderer.h"
#include "framework/core/Component.h"
#include "framework/core/Entity.h"
#include "framework/core/collections/VOSKList.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

/// [DrawRule, FX] How many particles show a reward, and along which curves they reach their target.
class VFXDrawResourceConfigComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t ParticlesTargetID() const { return particlesTargetIdentifier; }
    int SpawnParticlesCount() const { return maxParticlesCount; }
    float NonControlStatePercentage() const { return nonControlStatePercentage; }
    bool IsControledByCurves() const { return isControledByCurves; }
    const std::vector<DeviationCurvesCollection>& DeviationCurvesCollections() const {
        return deviationCurvesCollections;
    }

private:
    ParticlesTargetIdentifier particlesTargetIdentifier;
    int maxParticlesCount = 1;
    float nonControlStatePercentage = 0.01f;
    bool isControledByCurves = false;
    std::vector<DeviationCurvesCollection> deviationCurvesCollections{DeviationCurvesCollection{}};
};

// One reward on its way. The renderers own their particles.
struct ResourceParticleSystemContext {
    std::int32_t CounterID = 0;
    int TotalRewardAmount = 0;
    std::vector<int> ParticleRewards;
    AliveEntity Target;
    Handle<ParticleRenderer> ParticleSystem;
    int CurrentParticlesCount = 0;
    Handle<SceneObject> ParticleView, AdditionalParticleView;
    Handle<ParticleRenderer> AdditionalParticleSystem;
    float ParticleSystemGravityModifier = 0, FirstStatePercent = 0;
    bool IsNeedToRemove = false;
    int NextRewardIndex = 0, LastDiviationCurvesCollectionIndex = 0;
};

/// [DrawRule, FX] The rewards that a draw rule is showing as particles.
class VFXDrawResourceDrawParticlesContextsComponent final : public BaseComponent {
public:
    VOSKList<ResourceParticleSystemContext> ResourceParticleContexts;
};

}   // namespace Components
