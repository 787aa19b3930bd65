// Effects that are part of a unit's view.
#pragma once

#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

#include <glm/vec3.hpp>

namespace Components {

// Lets a caller switch an effect on or off without knowing what it consists of. The caller
// compares Id with the event that came.
class IPlayFX {
public:
    virtual std::int32_t Id() const = 0;   // of the AnimationEventIdentifier that starts it
    // False stops the effect, so one method serves both directions.
    virtual void Play(bool enable) = 0;
};

class IHaveVisualStyle {
public:
    virtual void SetVisualStyle(std::int32_t visualStyle) = 0;   // a VisualStyleIdentifier
};

// One row of a table from style to scale, searched by FindScale. A row whose scale isn't filled in
// keeps the size unchanged, since the default is 1 on each axis.
struct VisualStyleToScale {
    static FieldTable Fields();
    VisualStyleIdentifier VisualStyle;
    glm::vec3 Scale{1};
};

// The result points into `scales`, so it must not be kept beyond a change to that vector. Of two
// rows with the same style, the first counts.
const glm::vec3* FindScale(const std::vector<VisualStyleToScale>& scales, std::int32_t visualStyle);   // may be null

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
    std::vector<Link<ParticleRenderer>> particlesFX;
    // Holds scales, not particles: the row that fits the style applies to everything in
    // particlesFX.
    std::vector<VisualStyleToScale> visualStyleToParticles;
};

}   // namespace Components
