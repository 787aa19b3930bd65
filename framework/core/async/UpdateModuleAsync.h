// Steps its members on threads of their own, one for each interval. The framework makes none itself.
//
// What runs there runs beside the game: it may touch only what its class guards, no entities or components. It must not
// wait for the main thread, because that one waits for it when the system leaves the game.
#pragma once

#include "foundation/SteadyList.h"
#include "framework/core/System.h"

#include <atomic>
#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace VOSKFramework::Core {

class TaskContainer;

// A system that lists this is taken out as soon as it leaves the game. Others must be taken out before they end.
class IAsyncUpdatable {
public:
    virtual int IntervalInMilliseconds() const = 0;
    virtual void UpdateAsyncLocal() = 0;

    static void Follow(Moment moment, IAsyncUpdatable& self, BaseSystem&);

private:
    friend class TaskContainer;
    friend class UpdateModuleAsync;
    void Leave();
    std::atomic<TaskContainer*> container = nullptr;
};

class TaskContainer {
public:
    explicit TaskContainer(int milliseconds = 20);
    ~TaskContainer();

    void AddToUpdate(IAsyncUpdatable& updatable);
    void RemoveFromUpdate(IAsyncUpdatable& updatable);   // when this returns, it does not run any more

    const int TimeDelay;

private:
    void Run(const std::stop_token& stop);

    std::mutex mutex;   // guards what follows; not held while an updatable runs
    std::condition_variable_any pause, hasRun;
    foundation::SteadyList<IAsyncUpdatable*> updatables;
    const IAsyncUpdatable* running = nullptr;
    std::thread::id threadId;
    std::jthread loop;
};

class UpdateModuleAsync {
public:
    void Register(IAsyncUpdatable& updatable, bool add);
    void Dispose() { taskContainers.clear(); }

private:
    TaskContainer& ContainerFor(int interval);
    std::vector<TaskContainer*> Containers();   // to wait for them without holding the mutex

    std::mutex mutex;
    std::vector<std::unique_ptr<TaskContainer>> taskContainers;
};

}   // namespace VOSKFramework::Core
