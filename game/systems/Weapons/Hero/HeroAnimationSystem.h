/*
 * The system holds no animation state of its own: it turns initialisation, the arrival of the dead
 * tag and an executed ability into animation ids, and the entity's map turns those into assets.
 */
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Character, Animation] Plays the hero's idle, attack and death animations.
class HeroAnimationSystem final : public SystemOf<HeroAnimationSystem, BaseSystem, IHaveActor,
                                                  IReactCommand<AddComponentReactLocalCommand<IsDeadTagComponent>>,
                                                  IReactCommand<WeaponExecutedAbilityCommand>> {
public:
    void InitSystem() override;
    void CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>&) override;
    void CommandReact(const WeaponExecutedAbilityCommand& command) override;

private:
    // Does nothing if the id is not in the map, so a hero may lack some of the animations.
    void Play(std::int32_t animationId, bool isLooping);

    Required<SpineAnimationMapComponent> animations{this};
    // Looked up once at initialisation, and empty if there is no actor or skeleton.
    Handle<SkeletonAnimation> figure;
};

}   // namespace Systems
