/*
 * Exposes the music clip as the behaviour's one field for designer data.
 */
#include "Scripts/Components/Sound/Views/DefaultMusicMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DefaultMusicMonoComponent::Fields() { return foundation::TableOf<&DefaultMusicMonoComponent::AudioClip>(); }

}   // namespace Components
