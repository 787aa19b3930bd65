/*
 * Registers a slide show's pictures, fade settings and seconds per frame, the last with a lower
 * bound of zero.
 */
#include "Scripts/Components/Comics/ComicsSequenceComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable ComicsSequenceComponent::Fields() {
    using Self = ComicsSequenceComponent;
    return foundation::TableOf<&Self::Frames, foundation::AtLeast<&Self::FrameTime, 0>, &Self::FadeParams>();
}

}   // namespace Components
