#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Stretches its rectangle over the strip below the safe area, so that the HUD panel reaches the screen's edge.
class BottomNotchAreaPanel final : public BehaviourOf<BottomNotchAreaPanel> {
public:
    void OnEnabled() override;
};

}   // namespace Components
