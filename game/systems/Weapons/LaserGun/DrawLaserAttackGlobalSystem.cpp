/*
 * Pairs each entity that shows a laser attack with one pooled line effect. The effect stores its
 * owner, and the owner carries a tag saying that it has an effect; attaching sets both and
 * releasing clears both. The late update first redraws or releases the existing effects, then
 * attaches new ones.
 */
#include "game/systems/Weapons/LaserGun/DrawLaserAttackGlobalSystem.h"

#include "framework/core/World.h"

namespace Systems {

namespace {

RedrawLineCommand LineOf(const ShowLaserAttackTagComponent& beam) {
    return {glm::vec3(beam.StartPosition, 0), glm::vec3(beam.EndPosition, 0), beam.VisualStyleId};
}

}   // namespace

void DrawLaserAttackGlobalSystem::InitSystem() {
    laserFxs = &Owner->World->GetFilter<LaserFxComponent>();
    // Owners that need an effect: they show a beam but do not have the tag for an attached one
    // yet.
    laserFxNeeded = &Owner->World->GetFilter(Filter::Get<ShowLaserAttackTagComponent>(),
                                             Filter::Get<AlreadyHaveLaserFxTagComponent>());
}

void DrawLaserAttackGlobalSystem::UpdateLateLocal() {
    laserFxs->ForceUpdateFilter();
    for (Entity& laserFx : *laserFxs) {
        const AliveEntity& owner = laserFx.GetComponent<LaserFxComponent>()->LaserFxOwner;
        const auto* const beam =
            IsAliveAndNotDead(owner) ? owner.Entity->GetComponent<ShowLaserAttackTagComponent>() : nullptr;
        // A dead owner, or one whose beam component is gone, gives no beam, and its effect goes
        // back to the pool.
        if (beam)
            laserFx.Command(LineOf(*beam));
        else
            Release(laserFx);
    }
    laserFxNeeded->ForceUpdateFilter();
    for (Entity& owner : *laserFxNeeded)
        if (IsAliveAndNotDead(&owner)) Attach(owner);
}

void DrawLaserAttackGlobalSystem::CommandGlobalReact(const ResetStateCommand&) {
    laserFxs->ForceUpdateFilter();
    for (Entity& laserFx : *laserFxs) Release(laserFx);
}

void DrawLaserAttackGlobalSystem::Attach(Entity& owner) {
    const auto& beam = *owner.GetComponent<ShowLaserAttackTagComponent>();
    Entity& laserFx = laserFxPrefabHolder->GetFromPool();
    laserFx.GetOrAddComponent<LaserFxComponent>().LaserFxOwner = &owner;
    // Takes the owner out of the needed filter; without it, the owner would get another effect
    // every frame.
    owner.AddComponent<AlreadyHaveLaserFxTagComponent>();
    // The redraw loop has already run in this frame, so a new effect is given its line here,
    // before it is shown.
    laserFx.Command(LineOf(beam));
    laserFx.Command(ShowLineFxCommand{true, beam.VisualStyleId});
}

void DrawLaserAttackGlobalSystem::Release(Entity& laserFx) {
    // The owner may be gone by now, and then only the effect is cleaned up. This must come before
    // the component that stores the owner is removed.
    if (Entity* const owner = laserFx.GetComponent<LaserFxComponent>()->LaserFxOwner.Get()) {
        owner->RemoveComponent<ShowLaserAttackTagComponent>();
        owner->RemoveComponent<AlreadyHaveLaserFxTagComponent>();
    }
    // A pooled effect must not keep this component, or the update would go on treating it as in
    // use.
    laserFx.RemoveComponent<LaserFxComponent>();
    laserFxPrefabHolder->ReleaseLaserFx(laserFx);
}

}   // namespace Systems
