#pragma once

#include "foundation/SteadyList.h"

namespace engine {

class SkeletonAnimation;

// The enabled skeletons, advanced once a frame.
class Animations {
public:
    Animations();
    ~Animations();
    Animations(const Animations&) = delete;

    void Tick();

private:
    friend class SkeletonAnimation;
    foundation::SteadyList<SkeletonAnimation*> playing;
    Animations* previous;
    static Animations* current;
};

}   // namespace engine
