/*
 * Runs deferred callbacks when the module is ticked. Predicates are polled until they return true,
 * delayed actions count down and run once, and queued actions are drained until the queue is
 * empty, including those that an action adds meanwhile.
 */
#include "framework/core/updates/DispatchModules.h"

#include "foundation/Log.h"

namespace VOSKFramework::Core {

namespace {

void Call(const std::function<void()>& action) {
    if (action) foundation::Log::Guard("a deferred action", action);
}

void CallAll(ConcurrentQueue<std::function<void()>>& actions) {
    while (const auto action = actions.TryTake()) Call(*action);
}

template <class Entry> void Remove(foundation::SteadyList<Entry>& list, const Entry& entry) {
    list.RemoveFirst([&](const Entry& other) { return other == entry; });
}

}   // namespace

void PolledPredicates::Tick() {
    predicates.ForEach([&](const std::shared_ptr<Predicate>& predicate) {
        foundation::Log::Guard("a predicate", [&] {
            if ((*predicate)()) Remove(predicates, predicate);
        });
    });
}

void DispatchModule::UpdateLocal() {
    predicates.Tick();
    CallAll(actions);
}

void UpdateModuleReacts::Register(const std::shared_ptr<DelayedAction>& action, bool add) {
    Remove(delayedActions, action);
    if (add) delayedActions.Add(action);
}

void UpdateModuleReacts::UpdateLocal(float deltaTime) {
    // Set before the loop, because UpdateTimer subtracts this static value. With 0.05 left and
    // steps of 0.02, an action runs in the third update, at about -0.01.
    currentDeltaTime = deltaTime;
    delayedActions.ForEach([&](const std::shared_ptr<DelayedAction>& delayed) {
        UpdateTimer(delayed->TimeToRun);
        if (delayed->TimeToRun > 0) return;
        // Removed before the call, so that an action may register the same object again and keep
        // its new place.
        Remove(delayedActions, delayed);
        Call(delayed->Action);
    });
    CallAll(queue);
    predicates.Tick();
}

}   // namespace VOSKFramework::Core
