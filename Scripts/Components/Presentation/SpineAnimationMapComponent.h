// Which animation of its skeleton a weapon or an enemy shows for an identifier.
#pragma once

#include "Scripts/Components/Presentation/Views/WeaponSpineAnimationMonoComponent.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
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
