#pragma once

#include "Scripts/Components/Presentation/Views/Hits/HitFlash.h"

namespace Components {

// The hit flash of the skeleton on its object: it fades the share by which the figure is covered in its fill colour.
class DamagedFXForSpineMonoComponent final : public BehaviourOf<DamagedFXForSpineMonoComponent, HitFlash> {
private:
    void Apply(float value) override;
};

}   // namespace Components
