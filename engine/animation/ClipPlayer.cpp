/*
 * Plays the clip on track 0 of the object's skeleton without looping, and does nothing if either
 * is missing.
 */
#include "engine/animation/ClipPlayer.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

namespace engine {

void ClipPlayer::Play() {
    if (auto* figure = Object().Get<SkeletonAnimation>(); figure && clip) figure->Play(0, *clip, false);
}

foundation::FieldTable ClipPlayer::Fields() { return foundation::TableOf<&ClipPlayer::clip>(); }

}   // namespace engine
