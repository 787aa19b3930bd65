// Global commands from any thread: they reach their world on the main one, in the order in which they came, when the
// frame ends. What is queued while they are delivered waits for the next frame.
#pragma once

#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <utility>

namespace VOSKFramework::Core {

struct CommandQueueManager {
    template <class T> static void AddToQueue(World& world, T command) {
        if (!world.IsAlive()) return RefuseDeadWorld();
        world.QueuedCommands.TryAdd([&world, command = std::move(command)] { world.Command(command); });
    }
    template <class T> static void AddToQueue(T command) {
        World* const world = EntityManager::GetWorld(0);   // a thread may still run when the game has ended
        if (!world) return RefuseDeadWorld();
        AddToQueue(*world, std::move(command));
    }

private:
    static void RefuseDeadWorld() { VOSKDebug::LogError("[CommandQueueManager] we try send command to dead world"); }
};

}   // namespace VOSKFramework::Core
