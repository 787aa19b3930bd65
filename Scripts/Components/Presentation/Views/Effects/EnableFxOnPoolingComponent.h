#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

#include <vector>

namespace Components {

enum class ObjectsToEnable { ParticlesOnly, ParticlesAndAnimationClip, AnimationClipOnly };

/// [FX, Poolable] Restarts an effect's particles and clip each time its view is taken from the pool.
class EnableFxOnPoolingComponent final : public BehaviourOf<EnableFxOnPoolingComponent>,
                                         public IStartOnPooling,
                                         public IStopOnPooling {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void StartOnPooling() override;
    void Stop() override;

private:
    ObjectsToEnable objectsToEnable = ObjectsToEnable::ParticlesAndAnimationClip;
    std::vector<Handle<ParticleRenderer>> particleSystems;
    Handle<ClipPlayer> animationClip;
};

}   // namespace Components
