/*
 * Holds the name of a view's attack animation as public data for other code to read.
 */
#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <string>

namespace Components {

class SpineAnimationMapMonoComponent final : public BehaviourOf<SpineAnimationMapMonoComponent> {
public:
    static FieldTable Fields();
    std::string attackAnimationName;
};

}   // namespace Components
