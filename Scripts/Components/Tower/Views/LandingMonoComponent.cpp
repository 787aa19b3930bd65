/*
 * Lets a block's picture fall after the block when the column sinks. A drop of the ground level
 * becomes height, which gravity uses up until the picture lands and its squash starts, if it has
 * one.
 */
#include "Scripts/Components/Tower/Views/LandingMonoComponent.h"

#include "Scripts/Components/Tower/Views/TowerBlockViewMonoComponent.h"
#include "engine/tween/TweenAnimation.h"
#include "foundation/Clock.h"

#include <utility>

namespace Components {

void LandingMonoComponent::OnStart() {
    place = GetTransform().LocalPosition();
    ground = Ground();
}

float LandingMonoComponent::Ground() const { return GetTransform().Parent()->ToWorld(place).y; }

void LandingMonoComponent::OnLateFrame() {
    constexpr float gravity = 40;
    // Taken even while the block is held, so that carrying it adds no height.
    const float now = Ground(), sunk = std::exchange(ground, now) - now;
    const auto* const hand = Object().GetAbove<TowerBlockViewMonoComponent>();
    if (hand && hand->IsHeld()) return;
    if (height <= 0 && sunk <= 0) return;   // a resting picture rises with its block
    // With 2 left to fall, a rise of 0.5 leaves 1.5.
    height += sunk;                         // a falling one stays where it is, whichever way the block moves
    const float seconds = foundation::Clock::DeltaTime();
    speed += gravity * seconds;
    height -= speed * seconds;
    if (height <= 0) {
        height = speed = 0;
        if (auto* const squash = Object().Get<TweenAnimation>()) squash->Get().Start();
    }
    GetTransform().SetLocalPosition(place + glm::vec3(0, height, 0));
}

}   // namespace Components
