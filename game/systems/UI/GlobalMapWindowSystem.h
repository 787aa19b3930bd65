#pragma once

#include "Scripts/Components/GlobalMap/Views/GlobalMapMonoComponent.h"
#include "foundation/Task.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, Location] Shows the global map: with the travel to the next island after a win, else with a back button.
class GlobalMapWindowSystem final : public SystemOf<GlobalMapWindowSystem, WindowSystemOf<GlobalMapMonoComponent>> {
private:
    void InitWindow() override;
    static foundation::Task<> Travel(Handle<GlobalMapMonoComponent> map);
};

}   // namespace Systems
