// Beams. Whoever fires one holds a ShowLaserAttackTagComponent that says where it goes. An effect from a pool draws it.
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

#include <glm/vec2.hpp>

namespace Components {

class ShowLaserAttackTagComponent final : public BaseComponent {
public:
    glm::vec2 StartPosition{0}, EndPosition{0};
    std::int32_t VisualStyleId = 0;
};

class AlreadyHaveLaserFxTagComponent final : public BaseComponent {};   // an effect draws it

// ---- the effect --------------------------------------------------------------------------------------

class LaserFxComponent final : public BaseComponent {   // while it draws a beam
public:
    AliveEntity LaserFxOwner;
};

struct LaserVisualSettings {
    static FieldTable Fields();
    VisualStyleIdentifier Identifier;
    Helpers::Range LaserThickness;
    float PulseTime = 0;   // seconds from thin to thick, and back
};

class LaserAnimationSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const LaserVisualSettings& GetSettings(std::int32_t visualStyle) const;

private:
    std::vector<LaserVisualSettings> laserVisualSettings;
    LaserVisualSettings defaultSettings;   // for all other styles
};

}   // namespace Components
