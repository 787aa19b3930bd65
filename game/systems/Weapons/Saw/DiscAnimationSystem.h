/*
 * Animates a saw's disc from two sources: the frame update, which spins it, and commands, which
 * resize it or switch its charging animation. The view hooks fill and empty the handles that the
 * other methods use. The spin is worked out anew in each update, so there is no stored speed to
 * keep in step.
 */
#pragma once

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"
#include "Scripts/Components/Presentation/Views/Motion/WheelMonoComponent.h"
#include "Scripts/Components/Presentation/Views/Skeletons/WeaponSpineAnimationMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/actors/AfterView.h"

#include <vector>

namespace Systems {

/// [Weapon, Animation] Spins the saw's disc: faster in battle, and faster still in an ultimate.
class DiscAnimationSystem final
    : public SystemOf<DiscAnimationSystem, BaseViewSystem, IHaveActor, IUpdatable, IReactCommand<SetScaleCommand>,
                      IReactCommand<WarmupAnimationCommand>> {
public:
    void UpdateLocal() override;
    // A command that comes before the view is ready is dropped, not kept for later.
    void CommandReact(const SetScaleCommand& command) override;
    // Enabling plays the charging animation, and disabling goes back to the loop.
    void CommandReact(const WarmupAnimationCommand& command) override;

protected:
    void InitAfterViewLocal() override;
    void ResetLocal() override;

private:
    bool HasReadyView() const;
    float SpinFactor() const;

    Required<CountersHolderComponent> counters{this};
    Required<SpineAnimationMapComponent> animations{this};
    // May be missing, which counts as not being in battle.
    Single<GameStateComponent> gameState{this};
    // Empty until the view hook has run and again after a reset, so loops over it then do nothing.
    std::vector<Handle<WheelMonoComponent>> wheels;
    Handle<WeaponSpineAnimationMonoComponent> discSkeletonAnimator;   // null when the disc has no animation of its own
};

}   // namespace Systems
