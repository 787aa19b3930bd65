#pragma once

#include "engine/ui/Canvas.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Commands {

/// [VOSK, UI] Tells the world that the safe area was applied, so cached screen positions are out of date.
struct SaveAreaUpdatedCommand {};

}   // namespace Commands

namespace Components {

/// [VOSK, UI] Fits its rectangle into the part of the screen that no notch or system bar covers.
class SafeAreaMonoComponent final : public BehaviourOf<SafeAreaMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void RefreshPanel(const Bounds& safeArea);   // in pixels

private:
    bool scaleWithSaveArea = true;
};

}   // namespace Components
