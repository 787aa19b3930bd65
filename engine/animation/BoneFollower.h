// Keeps its object on a bone of the figure that its parent object shows: a weapon in a hand, say.
#pragma once

#include "engine/scene/Behaviour.h"

#include <string>

namespace engine {

class BoneFollower final : public BehaviourOf<BoneFollower> {
public:
    void OnLateFrame() override;
    int ExecutionOrder() const override { return -1000; }   // before anyone aims from here
    static foundation::FieldTable Fields();

private:
    std::string bone;
};

}   // namespace engine
