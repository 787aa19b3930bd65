// Global commands that wait: they reach their world when the frame ends, in the order in which they came. What is
// queued while they are delivered waits for the next frame. Other threads may queue them too (docs/architecture.md,
// Threads).
#pragma once

#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <type_traits>
#include <utility>

namespace VOSKFramework::Core {

namespace detail {

struct AnyValue {
    template <class T> operator T() const;
};
struct AnyLink {
    template <class T>
        requires std::is_class_v<T>
    operator T*() const;
    template <class T> operator foundation::Ref<T>() const;
};

// Tries a link in the place of each member in turn, with anything for those before it.
template <class T, class... Before> constexpr bool HasLink() {
    if constexpr (requires { T{Before()..., AnyLink()}; })
        return true;
    else if constexpr (requires { T{Before()..., AnyValue()}; })
        return HasLink<T, Before..., AnyValue>();
    else
        return false;
}

}   // namespace detail

// Has no member that is a plain pointer, a reference or a Ref, such as one to a component: only the main thread may
// hold these, and the component may have ended when the command arrives. A record with a reference can't be assigned.
template <class T>
concept Queueable = std::is_copy_assignable_v<T> && !detail::HasLink<T>();

struct CommandQueueManager {
    template <Queueable T> static void AddToQueue(World& world, T command) {
        if (!world.IsAlive() ||
            !world.QueuedCommands.TryAdd([&world, command = std::move(command)] { world.Command(command); }))
            RefuseDeadWorld();
    }
    template <Queueable T> static void AddToQueue(T command) {
        World* const world = EntityManager::GetWorld(0);   // a thread may still run when the game has ended
        if (!world) return RefuseDeadWorld();
        AddToQueue(*world, std::move(command));
    }

private:
    static void RefuseDeadWorld() { VOSKDebug::LogError("[CommandQueueManager] we try send command to dead world"); }
};

}   // namespace VOSKFramework::Core
