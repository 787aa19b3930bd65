/*
 * Copies the joystick's axes into the named input action each frame, and writes nothing if the
 * joystick or the name is missing.
 */
#include "Scripts/Components/Input/Views/DragJoystickControl.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DragJoystickControl::Fields() { return foundation::TableOf<&DragJoystickControl::controlPathInternal>(); }

void DragJoystickControl::OnFrame() {
    if (joystick && !controlPathInternal.empty()) Input::Current().Write(controlPathInternal, joystick->Axes());
}

}   // namespace Components
