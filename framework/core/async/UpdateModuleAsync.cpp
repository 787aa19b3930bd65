/*
 * Calls updatables repeatedly on background threads, one thread for each distinct interval.
 * Register finds or creates the container for the interval, whose loop calls its members one after
 * another and then pauses. The mutex is released during each call, so updatables can be added and
 * removed meanwhile; a removal from another thread returns only when a running call of that
 * updatable has ended.
 */
#include "framework/core/async/UpdateModuleAsync.h"

#include "foundation/Log.h"

#include <algorithm>
#include <chrono>

namespace VOSKFramework::Core {

void IAsyncUpdatable::Follow(Moment moment, IAsyncUpdatable& self, BaseSystem&) {
    if (moment == Moment::Unbind) self.Leave();
}

void IAsyncUpdatable::Leave() {
    if (TaskContainer* const own = container) own->RemoveFromUpdate(*this);
}

TaskContainer::TaskContainer(int milliseconds)
    : TimeDelay(milliseconds), loop([this](const std::stop_token& stop) { Run(stop); }) {}

TaskContainer::~TaskContainer() {
    loop.request_stop();
    loop.join();
    // From here on Leave finds null and does not reach for the destroyed container.
    updatables.ForEach([](IAsyncUpdatable* updatable) { updatable->container = nullptr; });
}

void TaskContainer::AddToUpdate(IAsyncUpdatable& updatable) {
    if (updatable.container != this) updatable.Leave();   // its interval may have changed
    const std::scoped_lock lock(mutex);
    // For an updatable that is already here, exchange returns this same container, so it is not
    // listed twice.
    if (updatable.container.exchange(this) != this) updatables.Add(&updatable);
}

void TaskContainer::RemoveFromUpdate(IAsyncUpdatable& updatable) {
    std::unique_lock lock(mutex);
    updatable.container = nullptr;
    updatables.RemoveFirst([&](const IAsyncUpdatable* other) { return other == &updatable; });
    // Waiting on the loop's own thread would block it on the very call it is making.
    if (std::this_thread::get_id() == threadId) return;   // it takes itself out
    hasRun.wait(lock, [&] { return running != &updatable; });
}

void TaskContainer::Run(const std::stop_token& stop) {
    std::unique_lock lock(mutex);
    threadId = std::this_thread::get_id();
    while (!stop.stop_requested()) {
        updatables.ForEach([&](IAsyncUpdatable* updatable) {
            running = updatable;
            lock.unlock();
            foundation::Log::Guard("UpdateModuleAsync", [=] { updatable->UpdateAsyncLocal(); });
            lock.lock();
            running = nullptr;
            hasRun.notify_all();
        });
        // The pause starts after the pass: with 100 ms and a pass of 30 ms, passes begin about 130
        // ms apart. A stop request cuts it short.
        pause.wait_for(lock, stop, std::chrono::milliseconds(TimeDelay), [&] { return stop.stop_requested(); });
    }
}

void UpdateModuleAsync::Register(IAsyncUpdatable& updatable, bool add) {
    if (add) return ContainerFor(updatable.IntervalInMilliseconds()).AddToUpdate(updatable);
    updatable.Leave();
    // One that has taken itself out may still be in that call, in any container if its interval has changed.
    for (TaskContainer* const container : Containers()) container->RemoveFromUpdate(updatable);
}

TaskContainer& UpdateModuleAsync::ContainerFor(int interval) {
    const std::scoped_lock lock(mutex);
    const auto found = std::ranges::find(taskContainers, interval, &TaskContainer::TimeDelay);
    return found != taskContainers.end() ? **found
                                         : *taskContainers.emplace_back(std::make_unique<TaskContainer>(interval));
}

std::vector<TaskContainer*> UpdateModuleAsync::Containers() {
    // Only the pointers are copied under the lock, so Register does not hold this mutex while
    // RemoveFromUpdate waits for a running call, which may itself need it to register something.
    const std::scoped_lock lock(mutex);
    std::vector<TaskContainer*> all;
    for (const auto& container : taskContainers) all.push_back(container.get());
    return all;
}

}   // namespace VOSKFramework::Core
