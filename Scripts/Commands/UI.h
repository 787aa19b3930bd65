#pragma once

#include "framework/core/Names.h"

#include <cstdint>
#include <functional>

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

// To the world: shows the window. To a window: it is being shown, perhaps again.
struct ShowUICommand {
    std::int32_t UIViewType = 0;   // the id of its UIIdentifier
    std::function<void(Core::Entity&)> OnUILoad;
    bool MultyView = false;   // open another instance even if the window is open already
};

/// [UI] To the world: hides the window of this identifier. To a window: it closes itself.
struct HideUICommand {
    std::int32_t UIViewType = 0;
};

/// [UI] To the world: shows all windows of a group and hides every other window, or hides the group.
struct UIGroupCommand {
    bool Show = false;
    std::int32_t UIGroup = 0;
    std::function<void()> OnLoadUI;   // called once all windows of a shown group are open
};

// To the world: the main canvas exists, so windows can be placed.
struct CanvasReadyCommand {};

// To the tutorial's canvas: darkens everything below that canvas, or stops doing so.
struct ShowBlackOutCommand {
    bool Active = false;
};

// No system sends or handles the next three.

struct ShowUIOnAdditionalCommand {
    std::int32_t AdditionalCanvasID = 0;
    std::int32_t UIViewType = 0;
    std::function<void(Core::Entity&)> OnUILoad;
    bool MultyView = false;
};

/// [UI] Asks for one window to be shown and all others to be hidden.
struct ShowUIAndHideOthersCommand {
    std::int32_t UIActorType = 0;
    std::function<void(Core::Entity&)> OnUILoad;
};

/// [UI] Asks for all windows but one to be hidden.
struct HideAllUIExceptCommand {
    std::int32_t UIActorType = 0;
};

}   // namespace Commands
