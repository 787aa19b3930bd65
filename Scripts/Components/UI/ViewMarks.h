// Where the UI follows a view in the world: buttons beside a block, the bar above a unit.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

class UIPointMonoComponent final : public BehaviourOf<UIPointMonoComponent> {
public:
    static FieldTable Fields();
    std::int32_t Id() const { return identifier; }

private:
    UIPointIdentifier identifier;
};
class UIPointsProviderComponent final : public BasePartsProviderComponent<UIPointMonoComponent> {
public:
    UIPointMonoComponent* TryGetUIPoint(std::int32_t id) const;
};

class HealthBarPlaceMonoComponent final : public BehaviourOf<HealthBarPlaceMonoComponent> {
public:
    static FieldTable Fields();
    float HpBarScale = 1;
};
class HealthBarPlaceProviderComponent final : public BaseProviderComponent<HealthBarPlaceMonoComponent> {};

}   // namespace Components
