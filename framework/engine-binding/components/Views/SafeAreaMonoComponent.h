#pragma once

#include "engine/ui/Canvas.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Commands {

struct SaveAreaUpdatedCommand {};   // to the world: whoever stands in the safe area has moved

}   // namespace Commands

namespace Components {

// Fits its rectangle into the part of the screen that nothing of the device covers.
class SafeAreaMonoComponent final : public BehaviourOf<SafeAreaMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void RefreshPanel(const Bounds& safeArea);   // in pixels

private:
    bool scaleWithSaveArea = true;
};

}   // namespace Components
