#include "Scripts/Components/Sound/SoundComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SoundVolumeComponent::Fields() {
    using foundation::Within;
    using Self = SoundVolumeComponent;
    return foundation::TableOf<Within<&Self::MusicVolume, 0, 1>, Within<&Self::SoundVolume, 0, 1>, &Self::IsSoundOn>();
}

}   // namespace Components
