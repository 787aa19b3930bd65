/*
 * Turns its object every frame by an angle scaled to the frame's length, so the speed doesn't
 * depend on the frame rate.
 */
#include "Scripts/Components/Presentation/RotatorMonoComponent.h"

#include "engine/scene/Transform.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable RotatorMonoComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&RotatorMonoComponent::speed>()};
    return rows;
}

// At speed 90, a DeltaTime of 0.02 turns it by 1.8 degrees.
void RotatorMonoComponent::OnFrame() { Rotate(speed * foundation::Clock::DeltaTime()); }

void RotatorMonoComponent::Rotate(float degrees) { GetTransform().Turn(degrees); }

}   // namespace Components
