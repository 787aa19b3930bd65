/*
 * Lists the camera identifier as the tag's one field; Init finds the camera itself.
 */
#include "Scripts/Components/Presentation/Camera/CameraComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable CameraTagComponent::Fields() { return foundation::TableOf<&CameraTagComponent::CameraIdentifier>(); }

}   // namespace Components
