#pragma once

#include "game/systems/UI/BaseOptionsWindowSystem.h"

#include <string>

namespace Systems {

/// [UI, Battle] The settings during a battle, with a way to give it up. The GamePauseLockerTagComponent of its
/// container stops the game's time.
class PauseWindowSystem final
    : public SystemOf<PauseWindowSystem, WindowSystemOf<PauseWindowMonoComponent, BaseOptionsWindowSystem>> {
public:
    void BeforeDispose() override { ReportPauseChange("app_resume"); }

private:
    void InitWindow() override;
    void LeaveBattle();
    void ReportPauseChange(std::string eventName);
};

}   // namespace Systems
