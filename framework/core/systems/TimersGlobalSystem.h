#pragma once

#include "framework/core/updates/Updates.h"

namespace VOSKFramework::Core {
class EntitiesFilter;
}

namespace Systems {

/// [VOSK, Timers] Advances every TimersHolderComponent of its world before the ordinary updates run.
class TimersGlobalSystem final : public SystemOf<TimersGlobalSystem, BaseSystem, IPriorityUpdatable> {
public:
    void InitSystem() override;
    int Priority() const override { return -1; }
    void PriorityUpdateLocal() override;

private:
    EntitiesFilter* filter = nullptr;
};

}   // namespace Systems
