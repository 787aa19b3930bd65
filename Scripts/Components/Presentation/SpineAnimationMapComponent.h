// Which animation of its skeleton a weapon or an enemy shows for an identifier.
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "foundation/Fields.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

// The skeleton of a weapon's view, with the animations that it has for each identifier.
class WeaponSpineAnimationMonoComponent final : public BehaviourOf<WeaponSpineAnimationMonoComponent> {
public:
    struct AnimationReference {
        static FieldTable Fields();
        Runhost::IdentifierContainer IdentifierContainer;
        AnimationRef AnimationReferenceAsset;
    };

    static FieldTable Fields();
    const Animation* TryGetAnimationReferenceById(std::int32_t animationId) const;   // null when there is none
    void SetAnimation(std::int32_t animationId, int trackIndex, bool isLoop);
    void ClearTrack(int trackIndex) { skeletonAnimation->ClearTrack(trackIndex); }
    void SetToSetupPose() { skeletonAnimation->SetToSetupPose(); }

private:
    foundation::Needed<Link<SkeletonAnimation>> skeletonAnimation;
    std::vector<AnimationReference> AnimationReferences;
};

struct AnimationReferenceContainer {
    static FieldTable Fields();
    int TrackIndex = 0;
    Runhost::IdentifierContainer IdentifierContainer;
    AnimationRef AnimationReferenceAsset;
    bool IsLoop = false;
};

class SpineAnimationMapComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const AnimationReferenceContainer* TryGetAnimationReferenceById(std::int32_t id) const;   // null when there is none

    // On the track that the map says. Nothing without a skeleton, or for an identifier that the map doesn't know.
    void Play(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const;
    void Stop(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const;

private:
    std::vector<AnimationReferenceContainer> AnimationReferenceContainers;
};

}   // namespace Components
