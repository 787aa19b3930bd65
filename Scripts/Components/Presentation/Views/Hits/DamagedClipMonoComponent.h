#pragma once

#include "Scripts/Components/Presentation/Views/Hits/IDamageFX.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <string>

namespace Components {

// Makes the skeleton on its object flinch at each hit. The clip has a track of its own and adds to what else plays.
class DamagedClipMonoComponent final : public BehaviourOf<DamagedClipMonoComponent>, public IDamageFX {
public:
    static FieldTable Fields();
    void PlayAnimation() override;

private:
    std::string animation = "Hit";
    int track = 3;
};

}   // namespace Components
