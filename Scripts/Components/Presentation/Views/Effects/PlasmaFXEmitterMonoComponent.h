/*
 * Declares the plasma gun's particle effect, which callers reach through two interfaces: one to
 * start and stop it by event, one to fit it to a visual style.
 */
#pragma once

#include "Scripts/Components/Presentation/Views/Effects/IPlayFX.h"
#include "Scripts/Components/Presentation/Views/VisualStyle.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

// The particles of a plasma gun.
class PlasmaFXEmitterMonoComponent final : public BehaviourOf<PlasmaFXEmitterMonoComponent>,
                                           public IPlayFX,
                                           public IHaveVisualStyle {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return animationEventIdentifier; }
    void Play(bool enable) override;
    void SetVisualStyle(std::int32_t visualStyle) override;

private:
    AnimationEventIdentifier animationEventIdentifier;
    // Linked in the data, not searched for at creation, so particles that aren't listed here are
    // not affected.
    std::vector<Link<ParticleRenderer>> particlesFX;
    // Rows of style and scale; a style that is missing here means scale 1.
    std::vector<VisualStyleToScale> visualStyleToParticles;
};

}   // namespace Components
