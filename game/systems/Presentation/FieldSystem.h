// Measures what the main camera sees when a location comes, and stretches the location's field to that width.
#pragma once

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

class FieldSystem final : public SystemOf<FieldSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;

private:
    Required<FieldInfoComponent> field{this};
};

}   // namespace Systems
