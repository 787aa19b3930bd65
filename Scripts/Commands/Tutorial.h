#pragma once

#include <cstdint>

namespace Commands {

// To the world: shows or hides the pointer of that lesson.
struct ShowTutorialSelectorCommand {
    std::int32_t Id = 0;   // a TutorialIdentifier
    bool Active = false;
};

}   // namespace Commands
