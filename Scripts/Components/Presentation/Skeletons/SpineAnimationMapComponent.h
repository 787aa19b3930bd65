#pragma once

#include "Scripts/Components/Presentation/Views/Skeletons/WeaponSpineAnimationMonoComponent.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "foundation/FieldTable.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

struct AnimationReferenceContainer {
    static FieldTable Fields();
    int TrackIndex = 0;
    Runhost::IdentifierContainer IdentifierContainer;
    AnimationRef AnimationReferenceAsset;
    bool IsLoop = false;
};

/// [Animation] Maps animation identifiers to the clips and tracks of a weapon's or a unit's skeleton.
class SpineAnimationMapComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const AnimationReferenceContainer* TryGetAnimationReferenceById(std::int32_t id) const;   // null when there is none

    // Both use the track listed for the identifier, and do nothing for a null weapon or an unlisted identifier.
    void Play(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const;
    void Stop(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const;

private:
    std::vector<AnimationReferenceContainer> AnimationReferenceContainers;
};

}   // namespace Components
