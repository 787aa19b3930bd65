/*
 * Finds a weapon's animation by identifier in a list from the data, and plays it on the linked
 * skeleton. SetAnimation relies on the lookup's null, so an identifier that isn't listed leaves
 * the track as it was.
 */
#include "Scripts/Components/Presentation/Views/Skeletons/WeaponSpineAnimationMonoComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable WeaponSpineAnimationMonoComponent::AnimationReference::Fields() {
    return foundation::TableOf<&AnimationReference::IdentifierContainer,
                               &AnimationReference::AnimationReferenceAsset>();
}

FieldTable WeaponSpineAnimationMonoComponent::Fields() {
    return foundation::TableOf<&WeaponSpineAnimationMonoComponent::skeletonAnimation,
                               &WeaponSpineAnimationMonoComponent::AnimationReferences>();
}

// Searches from the front, so the first of two entries with the same identifier wins.
const Animation* WeaponSpineAnimationMonoComponent::TryGetAnimationReferenceById(std::int32_t animationId) const {
    const auto found = std::ranges::find(AnimationReferences, animationId, &AnimationReference::IdentifierContainer);
    return found == AnimationReferences.end() ? nullptr : found->AnimationReferenceAsset.get();
}

void WeaponSpineAnimationMonoComponent::SetAnimation(std::int32_t animationId, int trackIndex, bool isLoop) {
    // The link is declared as Needed, which is why it is used without a test.
    if (const Animation* const animation = TryGetAnimationReferenceById(animationId))
        skeletonAnimation->Play(trackIndex, *animation, isLoop);
}

}   // namespace Components
