// Calls back after some seconds of game time: `world.Command(WaitAndCallbackCommand{0.5f, [] { ... }})`.
// A timer of 0 runs in the world's next frame update, or in this one when that is still to come.
#pragma once

#include "foundation/Guid.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <functional>
#include <utility>
#include <vector>

namespace Commands {

/// [VOSK, Timers] Asks WaitingCommandsSystems to run a callback after Timer seconds of game time.
struct WaitAndCallbackCommand {
    float Timer = 0;
    std::function<void()> CallBack;
    foundation::Guid Commandguid = foundation::Guid::New();
    friend bool operator==(const WaitAndCallbackCommand& a, const WaitAndCallbackCommand& b) {
        return a.Commandguid == b.Commandguid;
    }
};

/// [VOSK, Timers] A delayed callback for an entity; it is dropped if the entity ends first.
struct WaitAndEntityCallbackCommand {
    float Timer = 0;
    std::function<void(Entity*)> CallBack;   // gets the waiter, or null if there never was one
    bool IsOnRun = false;                    // the timer only runs while this is set
    AliveEntity CallBackWaiter;
};

// A stored global command; NowYourTime sends it.
class IWaitingCommand {
public:
    virtual ~IWaitingCommand() = default;
    virtual void NowYourTime(int worldIndex) const = 0;
};
template <class T> class WaitingCommand final : public IWaitingCommand {
public:
    explicit WaitingCommand(T command) : command(std::move(command)) {}
    void NowYourTime(int worldIndex) const override { EntityManager::Command(command, worldIndex); }

private:
    T command;
};

}   // namespace Commands

namespace Systems {

class WaitingCommandsSystems final
    : public SystemOf<WaitingCommandsSystems, BaseSystem, IUpdatableDelta,
                      IReactGlobalCommand<WaitAndEntityCallbackCommand>, IReactGlobalCommand<WaitAndCallbackCommand>> {
public:
    void UpdateLocalDelta(float deltaTime) override;
    void CommandGlobalReact(const WaitAndEntityCallbackCommand& command) override { entityCommands.push_back(command); }
    void CommandGlobalReact(const WaitAndCallbackCommand& command) override { commands.push_back(command); }

private:
    std::vector<WaitAndEntityCallbackCommand> entityCommands;
    std::vector<WaitAndCallbackCommand> commands;
};

}   // namespace Systems
