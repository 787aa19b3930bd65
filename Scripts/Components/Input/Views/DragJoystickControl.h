#pragma once

#include "engine/ui/Joystick.h"
#include "framework/engine-binding/Names.h"

#include <string>

namespace Components {

// Feeds the axes of the joystick on or below its object into an input action, as a device would.
class DragJoystickControl final : public BehaviourOf<DragJoystickControl> {
public:
    static FieldTable Fields();
    void OnCreated() override { joystick = Object().GetBelow<Joystick>(); }
    void OnFrame() override;

private:
    std::string controlPathInternal;   // the name of the action
    Handle<Joystick> joystick;
};

}   // namespace Components
