#pragma once

#include "framework/core/Component.h"

namespace Components {

// Tells the first game state that the crash-report service has started, or has failed to.
class FirebaseReadyTagComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    bool IsReady = false;
};

}   // namespace Components
