// Laser beams. A firing gun holds a ShowLaserAttackTagComponent, and a pooled effect draws the beam.
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

#include <glm/vec2.hpp>

namespace Components {

/// [Weapon, Visual, Tag] Present on a gun while it fires a beam, with the beam's ends and style.
/// DrawLaserAttackGlobalSystem draws it.
class ShowLaserAttackTagComponent final : public BaseComponent {
public:
    glm::vec2 StartPosition{0}, EndPosition{0};
    std::int32_t VisualStyleId = 0;
};

/// [Weapon, FX, Tag] Marks a gun whose beam has an effect already, so that it gets no second one.
class AlreadyHaveLaserFxTagComponent final : public BaseComponent {};

// ---- the effect --------------------------------------------------------------------------------------

/// [Weapon, FX] Links a beam effect to the gun that it draws for; removed when the effect returns to the pool.
class LaserFxComponent final : public BaseComponent {
public:
    AliveEntity LaserFxOwner;
};

struct LaserVisualSettings {
    static FieldTable Fields();
    VisualStyleIdentifier Identifier;
    Helpers::Range LaserThickness;
    float PulseTime = 0;   // seconds from thin to thick, and back
};

/// [Weapon, Animation] The width and pulse of a beam for each visual style; LaserAttackFxDrawSystem reads it.
class LaserAnimationSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const LaserVisualSettings& GetSettings(std::int32_t visualStyle) const;

private:
    std::vector<LaserVisualSettings> laserVisualSettings;
    LaserVisualSettings defaultSettings;   // for all other styles
};

}   // namespace Components
