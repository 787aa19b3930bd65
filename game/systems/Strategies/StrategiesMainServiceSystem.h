#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Strategy, Debug] Keeps the filter of entities with a StateInfoComponent, for graph debuggers. Every world has one.
class StrategiesMainServiceSystem final : public SystemOf<StrategiesMainServiceSystem> {
public:
    void InitSystem() override;
    EntitiesFilter* stackInfos = nullptr;
};

}   // namespace Systems
