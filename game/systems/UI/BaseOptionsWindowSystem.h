#pragma once

#include "Scripts/Components/UI/Views/Windows/PopupViews.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

// What the settings and pause windows both do: switch the sound, open the privacy and support pages, and save on
// closing.
class BaseOptionsWindowSystem : public BaseWindowSystem {
protected:
    void InitOptions(OptionsView& options);
    void SaveAndClose();
};

}   // namespace Systems
