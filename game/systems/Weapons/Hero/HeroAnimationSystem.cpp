/*
 * Initialisation finds the skeleton and starts the idle loop; after that, commands to the entity
 * choose what plays, and every choice passes through one lookup.
 */
#include "game/systems/Weapons/Hero/HeroAnimationSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void HeroAnimationSystem::InitSystem() {
    figure = Actor ? Actor->TryGetComponent<SkeletonAnimation>(true) : nullptr;
    Play(Identifiers::Idle, true);
}

void HeroAnimationSystem::CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>&) {
    Play(Identifiers::Die, false);
}

void HeroAnimationSystem::CommandReact(const WeaponExecutedAbilityCommand& command) {
    // Other abilities leave the current animation running.
    if (command.AbilityTypeId == Identifiers::FirstSkill) Play(Identifiers::Attack, false);
}

void HeroAnimationSystem::Play(std::int32_t animationId, bool isLooping) {
    const auto* const row = animations->TryGetAnimationReferenceById(animationId);
    // The map's row also decides the track. A missing skeleton, row or asset means that nothing is
    // played.
    if (figure && row && row->AnimationReferenceAsset)
        figure->Play(row->TrackIndex, *row->AnimationReferenceAsset, isLooping);
}

}   // namespace Systems
