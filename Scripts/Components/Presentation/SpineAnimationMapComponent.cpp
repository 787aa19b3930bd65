/*
 * Turns an identifier into an animation on a weapon's skeleton by way of two tables. The map
 * component's rows give the track and the loop flag for an id, and the weapon's own rows give the
 * animation that the same id means on its skeleton. Play reads the first table and hands id, track
 * and flag to the weapon, which then searches the second, so nothing is shown unless both list the
 * id. Stop needs just the map's row.
 */
#include "Scripts/Components/Presentation/SpineAnimationMapComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

namespace {

// Linear search: with duplicate ids the first row wins. The pointer leads into the vector and is
// valid only until that vector changes.
template <class Row> const Row* FindRow(const std::vector<Row>& rows, std::int32_t id) {
    const auto found = std::ranges::find(rows, id, &Row::IdentifierContainer);
    return found == rows.end() ? nullptr : &*found;
}

}   // namespace

FieldTable WeaponSpineAnimationMonoComponent::AnimationReference::Fields() {
    return foundation::TableOf<&AnimationReference::IdentifierContainer,
                               &AnimationReference::AnimationReferenceAsset>();
}

FieldTable WeaponSpineAnimationMonoComponent::Fields() {
    return foundation::TableOf<&WeaponSpineAnimationMonoComponent::skeletonAnimation,
                               &WeaponSpineAnimationMonoComponent::AnimationReferences>();
}

const Animation* WeaponSpineAnimationMonoComponent::TryGetAnimationReferenceById(std::int32_t animationId) const {
    const auto* const reference = FindRow(AnimationReferences, animationId);
    return reference ? reference->AnimationReferenceAsset.get() : nullptr;
}

void WeaponSpineAnimationMonoComponent::SetAnimation(std::int32_t animationId, int trackIndex, bool isLoop) {
    // An id without a row, or a row with an empty asset, leaves the track as it was.
    if (const Animation* const animation = TryGetAnimationReferenceById(animationId))
        skeletonAnimation->Play(trackIndex, *animation, isLoop);
}

FieldTable AnimationReferenceContainer::Fields() {
    return foundation::TableOf<
        &AnimationReferenceContainer::TrackIndex, &AnimationReferenceContainer::IdentifierContainer,
        &AnimationReferenceContainer::AnimationReferenceAsset, &AnimationReferenceContainer::IsLoop>();
}

FieldTable SpineAnimationMapComponent::Fields() {
    return foundation::TableOf<&SpineAnimationMapComponent::AnimationReferenceContainers>();
}

const AnimationReferenceContainer* SpineAnimationMapComponent::TryGetAnimationReferenceById(std::int32_t id) const {
    return FindRow(AnimationReferenceContainers, id);
}

void SpineAnimationMapComponent::Play(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const {
    const auto* const row = TryGetAnimationReferenceById(id);
    if (weapon && row) weapon->SetAnimation(id, row->TrackIndex, row->IsLoop);
}

void SpineAnimationMapComponent::Stop(WeaponSpineAnimationMonoComponent* weapon, std::int32_t id) const {
    const auto* const row = TryGetAnimationReferenceById(id);
    if (!weapon || !row) return;
    // The weapon is told the track, not the id, so whatever occupies that track by now is cleared,
    // even if another id started it.
    weapon->ClearTrack(row->TrackIndex);
    weapon->SetToSetupPose();
}

}   // namespace Components
