#pragma once

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Location, Camera] Measures the main camera's view when a location loads, and stretches the field to its width.
class FieldSystem final : public SystemOf<FieldSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;

private:
    Required<FieldInfoComponent> field{this};
};

}   // namespace Systems
