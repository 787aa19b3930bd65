#pragma once

#include "Scripts/Components/Presentation/Views/Motion/ParallaxLayer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// The root of a location's background: passes the camera's movement on to every layer below it.
class ParallaxBackgroundMonoComponent final : public BehaviourOf<ParallaxBackgroundMonoComponent> {
public:
    void OnCreated() override;
    void Move(float cameraDistance);

private:
    std::vector<Handle<ParallaxLayer>> layers;
};

}   // namespace Components
