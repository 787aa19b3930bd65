#include "framework/core/async/UpdateModuleAsync.h"

#include "foundation/Log.h"

#include <algorithm>
#include <chrono>

namespace VOSKFramework::Core {

void IAsyncUpdatable::Follow(Moment moment, IAsyncUpdatable& self, BaseSystem&) {
    TaskContainer* const container = self.container;
    if (moment == Moment::Unbind && container) container->RemoveFromUpdate(self);
}

TaskContainer::TaskContainer(int milliseconds)
    : TimeDelay(milliseconds), loop([this](const std::stop_token& stop) { Run(stop); }) {}

TaskContainer::~TaskContainer() {
    loop.request_stop();
    loop.join();
    updatables.ForEach([](IAsyncUpdatable* updatable) { updatable->container = nullptr; });
}

void TaskContainer::AddToUpdate(IAsyncUpdatable& updatable) {
    const std::scoped_lock lock(mutex);
    if (updatable.container.exchange(this) != this) updatables.Add(&updatable);
}

void TaskContainer::RemoveFromUpdate(IAsyncUpdatable& updatable) {
    const std::scoped_lock lock(mutex);
    updatable.container = nullptr;
    updatables.RemoveFirst([&](const IAsyncUpdatable* other) { return other == &updatable; });
}

void TaskContainer::Run(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    while (!stop.stop_requested()) {
        updatables.ForEach([](IAsyncUpdatable* updatable) {
            foundation::Log::Guard("UpdateModuleAsync", [=] { updatable->UpdateAsyncLocal(); });
        });
        pause.wait_for(lock, stop, std::chrono::milliseconds(TimeDelay), [&] { return stop.stop_requested(); });
    }
}

void UpdateModuleAsync::Register(IAsyncUpdatable& updatable, bool add) {
    const int interval = updatable.IntervalInMilliseconds();
    auto container = std::ranges::find(taskContainers, interval, &TaskContainer::TimeDelay);
    if (container == taskContainers.end()) {
        if (!add) return;
        container = taskContainers.insert(container, std::make_unique<TaskContainer>(interval));
    }
    if (add)
        (*container)->AddToUpdate(updatable);
    else
        (*container)->RemoveFromUpdate(updatable);
}

}   // namespace VOSKFramework::Core
