#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Slider.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Stands in the loader scene, loads the game scene and shows how far that has come.
class NextScene final : public BehaviourOf<NextScene> {
public:
    static FieldTable Fields();
    void OnStart() override;
    void OnFrame() override;

private:
    int sceneIndex = 1;
    Link<Slider> progressBar;
};

}   // namespace Components
