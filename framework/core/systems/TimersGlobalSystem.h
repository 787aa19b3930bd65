#pragma once

#include "framework/core/updates/Updates.h"

namespace VOSKFramework::Core {
class EntitiesFilter;
}

namespace Systems {

class TimersGlobalSystem final : public SystemOf<TimersGlobalSystem, BaseSystem, IPriorityUpdatable> {
public:
    void InitSystem() override;
    int Priority() const override { return -1; }
    void PriorityUpdateLocal() override;

private:
    EntitiesFilter* filter = nullptr;
};

}   // namespace Systems
