#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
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

}   // namespace Components
