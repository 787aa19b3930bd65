/*
 * Turns the object's transform on each frame by speed times the frame's duration, so the rate in
 * degrees per second doesn't depend on the frame rate.
 */
#include "Scripts/Components/Presentation/Views/Motion/RotatorMonoComponent.h"

#include "engine/scene/Transform.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable RotatorMonoComponent::Fields() { return foundation::TableOf<&RotatorMonoComponent::speed>(); }

void RotatorMonoComponent::OnFrame() { Rotate(speed * foundation::Clock::DeltaTime()); }

void RotatorMonoComponent::Rotate(float degrees) { GetTransform().Turn(degrees); }

}   // namespace Components
