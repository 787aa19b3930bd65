/*
 * Advances the enabled skeletons once a frame, skipping those that are inactive when their turn
 * comes.
 */
#include "engine/animation/Animations.h"

#include "engine/animation/SkeletonAnimation.h"

namespace engine {

void Animations::Tick() {
    playing.ForEach([](SkeletonAnimation* one) {
        if (one->IsActive()) one->Advance();
    });
}

}   // namespace engine
