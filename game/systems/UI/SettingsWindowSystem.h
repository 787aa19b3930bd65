#pragma once

#include "game/systems/UI/BaseOptionsWindowSystem.h"

namespace Systems {

/// [UI, Sound] The lobby's settings: the sound switch and the privacy and support pages.
class SettingsWindowSystem final
    : public SystemOf<SettingsWindowSystem, WindowSystemOf<SettingsWindowMonoComponent, BaseOptionsWindowSystem>> {
private:
    void InitWindow() override { InitOptions(*view); }
};

}   // namespace Systems
