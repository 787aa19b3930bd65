#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

// Keeps at hand whom tools watch.
class StrategiesMainServiceSystem final : public SystemOf<StrategiesMainServiceSystem> {
public:
    void InitSystem() override;
    EntitiesFilter* stackInfos = nullptr;
};

}   // namespace Systems
