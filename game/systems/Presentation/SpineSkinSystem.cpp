/*
 * Finds the view's skeleton, dresses it in the combined skin, and lets SetSkinCommand replace that
 * skin later. Without a skeleton, or with an empty command, nothing changes.
 */
#include "game/systems/Presentation/SpineSkinSystem.h"

#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void SpineSkinSystem::InitAfterView() {
    skeletonAnimation = Actor ? Actor->TryGetComponent<SkeletonAnimation>(true) : nullptr;
    if (skeletonAnimation) skeletonAnimation->SetSkin(combineSkin->CombinedSkin);
}

void SpineSkinSystem::CommandReact(const SetSkinCommand& command) {
    if (skeletonAnimation && command.Skin) skeletonAnimation->SetSkin(*command.Skin);
}

}   // namespace Systems
