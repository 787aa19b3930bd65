#include "framework/core/systems/WaitingCommandsSystems.h"

#include "foundation/Log.h"

#include <utility>

namespace Systems {

namespace {

// A callback may add commands, which count down from the next frame on. A due command is taken out of the list
// before its callback runs.
template <class Command, class Call> void CountDown(std::vector<Command>& commands, float deltaTime, Call call) {
    std::erase_if(commands, [](const Command& command) { return !command.CallBack; });
    for (std::size_t i = 0, end = commands.size(); i < end; ++i) {
        if constexpr (requires { commands[i].IsOnRun; })
            if (!commands[i].IsOnRun) continue;
        commands[i].Timer -= deltaTime;
        if (commands[i].Timer > 0) continue;
        const Command due = std::exchange(commands[i], {});
        foundation::Log::Guard("a callback", [&] { call(due); });
    }
}

}   // namespace

void WaitingCommandsSystems::UpdateLocalDelta(float deltaTime) {
    CountDown(entityCommands, deltaTime, [](const WaitAndEntityCallbackCommand& due) {
        const AliveEntity& waiter = due.CallBackWaiter;
        if (!waiter.Entity || waiter.IsAlive()) due.CallBack(waiter.Entity);
    });
    CountDown(commands, deltaTime, [](const WaitAndCallbackCommand& due) { due.CallBack(); });
}

}   // namespace Systems
