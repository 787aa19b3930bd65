#pragma once

#include "framework/core/System.h"
#include "framework/engine-binding/GameController.h"

namespace Systems {

// The hook of the controller's late start. It has nothing to do: the state machine starts the game.
class StartSystem final : public SystemOf<StartSystem>, public IStartSystem {
public:
    void StartGame() override {}
};

}   // namespace Systems
