#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <string>

namespace Components {

// Names the attack animation of a view's skeleton.
class SpineAnimationMapMonoComponent final : public BehaviourOf<SpineAnimationMapMonoComponent> {
public:
    static FieldTable Fields();
    std::string attackAnimationName;
};

}   // namespace Components
