#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

// Keeps the last picture of one screen up until the next screen is whole. The game advances by one state a frame, and
// the frames in between lack scenery, tower or windows.
class ScreenChangeSystem final
    : public SystemOf<ScreenChangeSystem, BaseSystem, ILateUpdatable, IReactGlobalCommand<EndGameStateCommand>> {
public:
    void CommandGlobalReact(const EndGameStateCommand& command) override;
    void UpdateLateLocal() override;

private:
    bool IsBetweenScreens() const;

    Single<GameStateComponent> gameState{this};
    int endedEntry = -1;   // the GameStateComponent::Entry of the last state that has reported its end
    int framesHeld = 0;
};

}   // namespace Systems
