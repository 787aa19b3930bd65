/*
 * Takes up the view's skeleton, plays mapped clips on it and times the one clip that can be
 * locked. InitAfterView hands a newly found skeleton to the derived class through Begin. Requests
 * to play or stop a clip pass through Playable, so a missing skeleton or clip drops them quietly.
 * LockAndPlay writes the shared locked state, which UpdateLocal counts up and releases.
 */
#include "game/systems/Enemies/Animation/BaseEnemyAnimationSystem.h"

#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void BaseEnemyAnimationSystem::InitAfterView() {
    SkeletonAnimation* const found = Actor ? Actor->TryGetComponent<SkeletonAnimation>(true) : nullptr;
    // InitSystem also comes through here, so the same skeleton can be found twice. The comparison
    // keeps Begin from running again for it until Reset clears the handle.
    if (!found || found == skeletonAnimation.get()) return;
    skeletonAnimation = found;
    Begin(*found);
}

void BaseEnemyAnimationSystem::Reset() {
    if (!skeletonAnimation) return;
    skeletonAnimation->ClearTracks();
    skeletonAnimation->SetToSetupPose();
    skeletonAnimation = {};
}

// The lock ends by the clock, even if another animation has taken the track in the meantime.
void BaseEnemyAnimationSystem::UpdateLocal() {
    if (!locked->IsPlaying) return;
    // The test comes before the step. A clip of 1 s at 0.5 s a frame sees times 0, 0.5 and 1, and
    // is released in the third update.
    if (locked->Duration <= locked->TimeInAnimation) {
        locked->IsPlaying = false;
        locked->TimeInAnimation = 0;
        Owner->RemoveComponent<VisualInProgressComponent>();
    }
    locked->TimeInAnimation += foundation::Clock::DeltaTime();
}

void BaseEnemyAnimationSystem::CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>& command) {
    if (IsAlive(&command.Value)) OnDeath();
}

void BaseEnemyAnimationSystem::OnDeath() { LockAndPlay(Identifiers::Die); }

const AnimationReferenceContainer* BaseEnemyAnimationSystem::Playable(std::int32_t animationId) const {
    const auto* const entry = skeletonAnimation ? animations->TryGetAnimationReferenceById(animationId) : nullptr;
    // A map entry without an asset counts as missing, so callers may dereference the asset
    // unchecked.
    return entry && entry->AnimationReferenceAsset ? entry : nullptr;
}

void BaseEnemyAnimationSystem::Play(std::int32_t animationId) {
    if (const auto* const entry = Playable(animationId))
        skeletonAnimation->Play(entry->TrackIndex, *entry->AnimationReferenceAsset, entry->IsLoop);
}

void BaseEnemyAnimationSystem::Loop(std::int32_t animationId) {
    if (const auto* const entry = Playable(animationId))
        skeletonAnimation->Play(entry->TrackIndex, *entry->AnimationReferenceAsset, true);
}

void BaseEnemyAnimationSystem::Stop(std::int32_t animationId) {
    if (const auto* const entry = Playable(animationId)) skeletonAnimation->ClearTrack(entry->TrackIndex);
}

bool BaseEnemyAnimationSystem::LockAndPlay(std::int32_t animationId) {
    const auto* const entry = Playable(animationId);
    if (!entry) return false;
    locked->AnimationId = animationId;
    locked->Duration = entry->AnimationReferenceAsset->length;
    locked->IsPlaying = true;
    // Needed even after a finished lock, because UpdateLocal still adds one frame's time after it
    // has zeroed the field.
    locked->TimeInAnimation = 0;
    Owner->GetOrAddComponent<VisualInProgressComponent>();
    Play(animationId);
    return true;
}

}   // namespace Systems
