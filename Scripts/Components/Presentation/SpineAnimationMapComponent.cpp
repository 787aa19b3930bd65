#include "Scripts/Components/Presentation/SpineAnimationMapComponent.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

namespace {

template <class Row> const Row* FindRow(const std::vector<Row>& rows, std::int32_t id) {
    const auto found = std::ranges::find(rows, id, &Row::IdentifierContainer);
    return found == rows.end() ? nullptr : &*found;
}

}   // namespace

FieldTable WeaponSpineAnimationMonoComponent::AnimationReference::Fields() {
    static constexpr FieldRow rows[] = {Field<&AnimationReference::IdentifierContainer>(),
                                        Field<&AnimationReference::AnimationReferenceAsset>()};
    return rows;
}

FieldTable WeaponSpineAnimationMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&WeaponSpineAnimationMonoComponent::skeletonAnimation>(),
                                        Field<&WeaponSpineAnimationMonoComponent::AnimationReferences>()};
    return rows;
}

const Animation* WeaponSpineAnimationMonoComponent::TryGetAnimationReferenceById(std::int32_t animationId) const {
    const auto* const reference = FindRow(AnimationReferences, animationId);
    return reference ? reference->AnimationReferenceAsset.get() : nullptr;
}

void WeaponSpineAnimationMonoComponent::SetAnimation(std::int32_t animationId, int trackIndex, bool isLoop) {
    if (const Animation* const animation = TryGetAnimationReferenceById(animationId))
        skeletonAnimation->Play(trackIndex, *animation, isLoop);
}

FieldTable AnimationReferenceContainer::Fields() {
    static constexpr FieldRow rows[] = {
        Field<&AnimationReferenceContainer::TrackIndex>(), Field<&AnimationReferenceContainer::IdentifierContainer>(),
        Field<&AnimationReferenceContainer::AnimationReferenceAsset>(), Field<&AnimationReferenceContainer::IsLoop>()};
    return rows;
}

FieldTable SpineAnimationMapComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SpineAnimationMapComponent::AnimationReferenceContainers>()};
    return rows;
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
    weapon->ClearTrack(row->TrackIndex);
    weapon->SetToSetupPose();
}

}   // namespace Components
