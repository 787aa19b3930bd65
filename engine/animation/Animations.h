#pragma once

#include "foundation/Reachable.h"
#include "foundation/SteadyList.h"

namespace engine {

class SkeletonAnimation;

// The enabled skeletons, advanced once a frame.
class Animations : public foundation::Reachable<Animations> {
public:
    void Tick();

private:
    friend class SkeletonAnimation;
    foundation::SteadyList<SkeletonAnimation*> playing;
};

}   // namespace engine
