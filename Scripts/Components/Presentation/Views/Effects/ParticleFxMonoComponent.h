#pragma once

#include "Scripts/Components/Presentation/Views/Effects/IPlayFX.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

// Plays the particles on and below its object when an animation event comes.
class ParticleFxMonoComponent final : public BehaviourOf<ParticleFxMonoComponent>, public IPlayFX {
public:
    static FieldTable Fields();
    void OnCreated() override;
    std::int32_t Id() const override { return animationEventIdentifier; }
    void Play(bool enable) override;

private:
    AnimationEventIdentifier animationEventIdentifier;
    std::vector<Handle<ParticleRenderer>> particleSystems;
};

}   // namespace Components
