/*
 * Describes the sound settings as fields: both volumes have the range 0 to 1, and the switch alone
 * has a key and is saved.
 */
#include "Scripts/Components/Sound/SoundComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;
using foundation::Within;

FieldTable SoundVolumeComponent::Fields() {
    using Self = SoundVolumeComponent;
    return foundation::TableOf<Within<&Self::MusicVolume, 0, 1>, Within<&Self::SoundVolume, 0, 1>,
                               Keyed<Saved<&Self::IsSoundOn>, 0>>();
}

}   // namespace Components
