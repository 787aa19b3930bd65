#pragma once

#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Tower] Measures its block's sprite at the start; the column is laid out by these heights.
class TowerBlockSystem final : public SystemOf<TowerBlockSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;

private:
    Required<TowerBlockViewInfoComponent> info{this};
};

}   // namespace Systems
