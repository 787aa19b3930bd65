#pragma once

#include "Scripts/Components/Presentation/Views/Hits/HitFlash.h"

namespace Components {

/// [FX, Damage] The hit flash of the sprite on its object: it fades the green channel of the sprite's colour.
class DamagedFXMonoComponent final : public BehaviourOf<DamagedFXMonoComponent, HitFlash> {
private:
    void Apply(float value) override;
};

}   // namespace Components
