#pragma once

#include "Scripts/Components/UI/Views/Windows/PopupViews.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, GameState] Ends the win state with its button. The win state also ends by itself, and never opens this window.
class WinWindowSystem final : public SystemOf<WinWindowSystem, WindowSystemOf<WinWindowMonoComponent>> {
private:
    void InitWindow() override;
    void NextButtonReact();
};

}   // namespace Systems
