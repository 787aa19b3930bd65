/*
 * Moves a flyer through a cycle of three states: idle, choose a target, move. The target is kept
 * as an offset from the tower and turned into a world position in each frame, while the start
 * stays fixed in the world, so the path bends along with a rolling tower. Every change of state
 * goes through ChangeState, which restarts the clock that the move's progress is read from.
 */
#include "game/systems/Enemies/Movement/FlyingMoveSystem.h"

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "foundation/Clock.h"
#include "foundation/Random.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <algorithm>

namespace Systems {

namespace {
constexpr float borderOffset = 1.5f;   // kept free along the edges of the air strip, and before the tower
}   // namespace

void FlyingMoveSystem::UpdateLocal() {
    if (!Owner->ContainsMask<ViewReadyTagComponent>() || !IsAliveAndNotDead(Owner)) return;
    switch (currentState) {
        case State::Idle:   // lasts one frame, whatever the config's delay is
            ChangeState(State::ChooseTarget);
            break;
        case State::ChooseTarget:
            ChooseTarget();
            break;
        case State::Move:
            Moving();
            break;
    }
    // Added after the state's step, so a hop's first frame already has one frame of time behind
    // it.
    currentStateTime += foundation::Clock::DeltaTime();
}

void FlyingMoveSystem::ChooseTarget() {
    const auto* const field = Owner->World->GetSingleComponent<FieldInfoComponent>();
    // Without a field or a tower the state stays as it is, and the choice is tried again in the
    // next frame.
    if (!field || !Owner->World->GetSingleComponent<TowerTagComponent>()) return;
    const Bounds& air = field->AirBounds;
    // With air from y = 2 to 8 and a corner at x = 10, y falls between 3.5 and 6.5, and x between
    // 1.5 and 8.8 from the tower.
    towerTargetOffset.y = foundation::Random::Range(air.min.y + borderOffset, air.max.y - borderOffset);
    towerTargetOffset.x = foundation::Random::Range(borderOffset, field->RightBottomCorner.x - 0.8f * borderOffset);
    startPosition = transform->Position();
    ChangeState(State::Move);
}

// Even a hop that is shorter than a frame ends at its target.
void FlyingMoveSystem::Moving() {
    if (const Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>()) {
        const glm::vec3 target = towerTargetOffset + glm::vec3(GetPosition(*tower).x, 0, 0);
        const float progress = std::min(config->ProgressAt(currentStateTime), 1.0f);
        transform->Transform().SetPosition(
            config->DeviationCurvesCollections().GetValueByCurves(progress, startPosition, target));
    }
    // Stands outside the tower check, so the hop also runs out when there is no tower.
    if (currentStateTime > config->Duration()) ChangeState(State::Idle);
}

void FlyingMoveSystem::ChangeState(State state) {
    currentState = state;
    currentStateTime = 0;
}

}   // namespace Systems
