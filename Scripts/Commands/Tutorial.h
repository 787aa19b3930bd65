// All are global. A step is named by the id of its TutorialIdentifier.
#pragma once

#include <cstdint>

namespace Commands {

// Shows or hides the pointer of a step.
struct ShowTutorialSelectorCommand {
    std::int32_t Id = 0;
    bool Active = false;
};

// Tells the views of a step that it begins or ends.
struct TutorialStageCommand {
    std::int32_t Id = 0;
    bool Active = false;
};

// No system of the game reacts to these two.
struct StartTutorialStepCommand {
    int CurrentStep = 0;
};
struct TutorialFinishedCommand {};

}   // namespace Commands
