#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// The dark layer at the bottom of the tutorial's canvas. It takes every touch that misses what was lifted above it.
class BlackoutMonoComponent final : public BehaviourOf<BlackoutMonoComponent> {
public:
    static FieldTable Fields();
    void Show(bool isShown) { blackout->SetActive(isShown); }

private:
    foundation::Needed<Link<SceneObject>> blackout;
};

}   // namespace Components
