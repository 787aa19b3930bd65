#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [GameLogic, Time] Stops game time while any entity carries GamePauseLockerTagComponent.
class GamePauseGlobalSystem final : public SystemOf<GamePauseGlobalSystem, BaseSystem, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;

private:
    EntitiesFilter* pauseLockers = nullptr;
    bool isPaused = false;
};

}   // namespace Systems
