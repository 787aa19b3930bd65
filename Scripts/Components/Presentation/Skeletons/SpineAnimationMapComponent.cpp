/*
 * Maps an animation identifier to its row, and plays or stops that animation on a weapon using the
 * row's track. Play and Stop share the same lookup, so both act on the same track for an
 * identifier.
 */
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable AnimationReferenceContainer::Fields() {
    // The track index is bounded from 0 to the skeleton's last track.
    return foundation::TableOf<
        foundation::Within<&AnimationReferenceContainer::TrackIndex, 0, engine::SkeletonAnimation::lastTrack>,
        &AnimationReferenceContainer::IdentifierContainer, &AnimationReferenceContainer::AnimationReferenceAsset,
        &AnimationReferenceContainer::IsLoop>();
}

FieldTable SpineAnimationMapComponent::Fields() {
    return foundation::TableOf<&SpineAnimationMapComponent::AnimationReferenceContainers>();
}

// The pointer leads into the vector and is valid only while the vector is unchanged.
const AnimationReferenceContainer* SpineAnimationMapComponent::TryGetAnimationReferenceById(std::int32_t id) const {
    const auto found =
        std::ranges::find(AnimationReferenceContainers, id, &AnimationReferenceContainer::IdentifierContainer);
    return found == AnimationReferenceContainers.end() ? nullptr : &*found;
}

void SpineAnimationMapComponent::Play(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const {
    const auto* const row = TryGetAnimationReferenceById(id);
    // The weapon gets the identifier, not the row's animation asset.
    if (weapon && row) weapon->SetAnimation(id, row->TrackIndex, row->IsLoop);
}

void SpineAnimationMapComponent::Stop(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const {
    const auto* const row = TryGetAnimationReferenceById(id);
    if (!weapon || !row) return;
    // The track is cleared first; the setup pose then replaces whatever pose the stopped animation
    // left behind.
    weapon->ClearTrack(row->TrackIndex);
    weapon->SetToSetupPose();
}

}   // namespace Components
