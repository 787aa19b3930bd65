#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

// A named point on a view in the world. The lobby places a block's buttons at its points "Left" and "Right".
class UIPointMonoComponent final : public BehaviourOf<UIPointMonoComponent> {
public:
    static FieldTable Fields();
    std::int32_t Id() const { return identifier; }

private:
    UIPointIdentifier identifier;
};

/// [UI, Provider] Finds the points of an entity's view at which buttons are placed.
class UIPointsProviderComponent final : public BasePartsProviderComponent<UIPointMonoComponent> {
public:
    UIPointMonoComponent* TryGetUIPoint(std::int32_t id) const;
};

}   // namespace Components
