// Plays one animation of its object's skeleton, once each time it is asked.
#pragma once

#include "engine/animation/Skeleton.h"
#include "engine/scene/Behaviour.h"

namespace engine {

class ClipPlayer final : public BehaviourOf<ClipPlayer> {
public:
    void Play();
    static foundation::FieldTable Fields();

private:
    AnimationRef clip;
};

}   // namespace engine
