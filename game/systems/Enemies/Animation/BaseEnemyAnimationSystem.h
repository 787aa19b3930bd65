// What the animation systems of all enemies share: they play the clips of the entity's animation map on the view's
// skeleton, and show the death. A locked animation holds the enemy's VisualInProgressComponent for its whole length.
#pragma once

#include "Scripts/Components/Presentation/Skeletons/AnimationStateComponent.h"
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

class BaseEnemyAnimationSystem : public Reacting<BaseSystem, IHaveActor, IUpdatable, IInitAfterView,
                                                 IReactCommand<AddComponentReactLocalCommand<IsDeadTagComponent>>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override;
    void BeforeDispose() override { Reset(); }
    void Dispose() override { Reset(); }
    void UpdateLocal() override;
    void CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>& command) override;

protected:
    virtual void Begin(SkeletonAnimation& skeleton) = 0;   // once for each skeleton

    // These do nothing without a skeleton, or for an animation that the map lacks.
    void Play(std::int32_t animationId);
    void Loop(std::int32_t animationId);   // whatever the map says about looping
    void Stop(std::int32_t animationId);
    bool LockAndPlay(std::int32_t animationId);
    void OnDeath();

private:
    const AnimationReferenceContainer* Playable(std::int32_t animationId) const;

    Required<SpineAnimationMapComponent> animations{this};
    Required<AnimationStateComponent> locked{this};
    Handle<SkeletonAnimation> skeletonAnimation;
};

}   // namespace Systems
