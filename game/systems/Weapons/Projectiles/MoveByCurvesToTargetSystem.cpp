/*
 * Moves a shot along a straight line plus curve offsets, and turns it to face along its path.
 */
#include "game/systems/Weapons/Projectiles/MoveByCurvesToTargetSystem.h"

#include "foundation/Clock.h"
#include "framework/engine-binding/actors/Actor.h"

#include <glm/common.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>

namespace Systems {

void MoveByCurvesToTargetSystem::InitSystem() {
    if (Actor) startPosition = lastPosition = Actor->GetTransform().Position();
    time = 0;
}

void MoveByCurvesToTargetSystem::UpdateLocal() {
    // The time is tested before it grows, so one last step may run past the duration. The clamp
    // below then holds the straight part at the target.
    if (!Actor || time > config->Duration()) return;
    time += foundation::Clock::DeltaTime();
    const float progress = config->ProgressAt(time);
    const DeviationCurvesCollection& curves = config->DeviationCurvesCollections();
    // Halfway from x = 0 to x = 10 with an x offset of 2, the shot is at x = 7.
    const glm::vec3 position = glm::mix(startPosition, target->Position, std::clamp(progress, 0.0f, 1.0f)) +
                               glm::vec3(curves.xDeviationCurve.At(progress), curves.yDeviationCurve.At(progress),
                                         curves.zDeviationCurve.At(progress));
    if (position == lastPosition) return;   // while the game is paused, the shot keeps its direction

    // Old minus new position: a move to the right gives (-1, 0), hence 180 degrees.
    const glm::vec3 back = lastPosition - position;
    Actor->GetTransform().SetEulerAngles({0, 0, glm::degrees(std::atan2(back.y, back.x))});
    Actor->GetTransform().SetPosition(position);
    lastPosition = position;
}

}   // namespace Systems
