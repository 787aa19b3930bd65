// The state of the crowd's members. game/systems/Enemies/Crowd/VerticalCrowdSystem.h explains how it is used.
#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "framework/core/Entity.h"

#include <glm/vec2.hpp>

namespace Components {

/// [Enemy, Movement] The four neighbours of a body in the crowd. A link to a dead enemy counts as none.
class ContactInfoComponent final : public BaseComponent {
public:
    void Dispose() override { Above = Left = Under = Right = {}; }

    AliveEntity Above;   // stands on this body
    AliveEntity Left;    // in front, towards the tower
    AliveEntity Under;   // carries this body
    AliveEntity Right;   // behind
};

/// [Enemy, Movement] The two neighbours of a body in a row, for designers' strategies. No system reads it.
class HorizontalContactComponent final : public BaseComponent {
public:
    void Dispose() override { Left = Right = {}; }
    AliveEntity Left, Right;
};

/// [Enemy, Config] A nominal height, for designers' strategies. The crowd measures a body by its collider.
class HeightComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Height = 2;
};

/// [Enemy, Movement, Tag] Marks an enemy that the crowd walks towards the tower, in place of a velocity of its own.
class MovingHorizontalByCrowdTagComponent final : public BaseComponent {};

/// [Enemy, Movement, Tag] Marks a body of the crowd whose support is below its feet.
class FallingInProgressTagComponent final : public BaseComponent {};

/// [Enemy, Movement, Tag] Marks the bottom body at the barrier while it slides back from under the one that it carries.
class FirstRowShiftTagComponent final : public BaseComponent {};

/// [Enemy, Movement, Tag] A climb onto the enemy in front, for as long as it lasts.
class JumpingInProgressTagComponent final : public BaseComponent {
public:
    void Dispose() override;

    AliveEntity Obstacle;
    glm::vec2 StartPositionOffset{0};   // from the obstacle, so that the climb moves along with it
    float Duration = 0, CurrentTime = 0;
    DeviationCurvesCollection JumpingCurves;
};

/// [Enemy, Movement, Config] The paths and durations of the crowd's climbs.
class JumpingSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();

    float Duration = 0;
    DeviationCurvesCollection JumpingCurves;
    // About half of the climbs onto a body that stands on the ground take the second path.
    float Duration2 = 0;
    DeviationCurvesCollection JumpingCurves2;
};

}   // namespace Components
