/*
 * Steers one target by three countdowns and the dead tag. InitSystem finds the figure, the body
 * and the tower that the updates work on. While the tower lives, UpdateLocal moves the body and
 * times the blows; once the dead tag is there, only the flash and the removal are still counted.
 */
#include "game/field/TargetSystem.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "foundation/Clock.h"
#include "foundation/Random.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/Actor.h"

#include <algorithm>

namespace TestTargets {

void TargetSystem::InitSystem() {
    figure = Actor->Object().GetBelow<SkeletonAnimation>();
    body = Actor->Object().Get<RigidBody>();
    tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>();
    figure->ClearTracks();
    figure->Play(0, "Walk", true);
    figure->SetSortingOrder(order);
    const auto& skins = figure->GetSkeleton().skins;
    // 0 stands for a default Skin: with 3 skins the draw is 0 to 3, and 3 picks skins[2].
    const int skin = foundation::Random::Range(0, static_cast<int>(skins.size()) + 1);
    figure->SetSkin(skin == 0 ? Skin() : skins[static_cast<std::size_t>(skin - 1)]);
}

void TargetSystem::UpdateLocal() {
    const float passed = foundation::Clock::DeltaTime();
    if (flash > 0 && (flash -= passed) <= 0) figure->SetParameter("_FillPhase", 0);
    if (Owner->ContainsMask<IsDeadTagComponent>()) {
        if ((untilGone -= passed) <= 0) VOSKDestroyEndOfFrame(*Owner);
        return;
    }
    if (!tower.IsAlive()) return;
    constexpr float speed = 1.4f, pushed = 1.2f;
    // Negative while it must walk left: with the tower at 0, reach 3 and itself at 5, way is -2,
    // and -8 is clamped to -1.4.
    const float way = GetPosition(*tower.Entity).x + reach - transform->Position().x;
    body->SetVelocity({std::clamp(4 * way, -speed, pushed), 0});
    // Further out, || skips the subtraction, so untilBlow runs down only near the goal.
    if (way < -0.2f || (untilBlow -= passed) > 0) return;
    untilBlow = foundation::Random::Range(0.9f, 1.8f);
    figure->Play(1, "Attack", false);
}

void TargetSystem::CommandReact(const AfterCommand<DamageCommand<float>>&) {
    flash = 0.05f;
    figure->SetParameter("_FillPhase", 0.85f);
    if (!Owner->ContainsMask<IsDeadTagComponent>()) figure->Play(2, "Hit", false);
}

void TargetSystem::CommandReact(const IsDeadCommand&) {
    untilGone = 1;
    body->SetVelocity({0, 0});
    Actor->Object().SetLayer(0);   // where nothing meets it
    // Otherwise the attack and hit tracks could play on over the death.
    figure->ClearTracks();
    figure->Play(0, "Die", false);
}

}   // namespace TestTargets
