/*
 * Calls the registered hooks of a world's systems in each phase of a frame. For updates, Register
 * only queues a change and ApplyChanges carries it out, keeping the entries sorted by Order. Start
 * hooks wait in a queue until Start has begun; from then on they are called as they register.
 */
#include "framework/core/GlobalUpdateSystem.h"

#include "framework/core/Jobs.h"
#include "framework/core/World.h"

#include <algorithm>

namespace VOSKFramework::Core {

template <class T> void UpdateModule<T>::Register(T& updatable, Entity* owner, bool add) {
    if (!add) return removed.push_back(&updatable);
    // Priority is read once, here; a later change to it does not move the entry.
    if constexpr (requires { updatable.Priority(); }) added.push_back({&updatable, owner, updatable.Priority()});
    else added.push_back({&updatable, owner, 0});
}

// Additions come first, so that whoever came and went in between is gone.
template <class T> void UpdateModule<T>::ApplyChanges() {
    // The upper bound puts a newcomer behind its equals: among orders 0, 0, 1, a new 0 goes to
    // index 2, so equals run as they registered.
    for (const Entry& entry : added)
        entries.insert(std::ranges::upper_bound(entries, entry.Order(), {}, &Entry::Order), entry);
    for (const T* const updatable : removed) {
        // Only addresses are compared. One entry goes for each removal, so a hook removed and
        // added again in between keeps one; an unknown hook is ignored.
        const auto entry = std::ranges::find(entries, updatable, &Entry::updatable);
        if (entry != entries.end()) entries.erase(entry);
    }
    added.clear();
    removed.clear();
}

namespace {
void Call(IGlobalStart& hook) { hook.GlobalStart(); }
void Call(ILateStart& hook) { hook.LateStart(); }
}  // namespace

template <class T> void StartModule<T>::Register(T& hook, bool add) {
    if (!add) std::erase(waiting, &hook);
    else if (!isStarted) waiting.push_back(&hook);
    else Call(hook);
}

template <class T> void StartModule<T>::Start() {
    // Set before the loop, so a hook registered by a running one is called at once, ahead of those
    // still waiting.
    isStarted = true;
    while (!waiting.empty()) {
        T* const hook = waiting.front();
        // Taken out before the call, since the hook may itself change the queue by removing
        // others.
        waiting.pop_front();
        Call(*hook);
    }
}

GlobalUpdateSystem::GlobalUpdateSystem() : jobs(std::make_unique<Core::ExecuteInUpdate>()) {}
GlobalUpdateSystem::~GlobalUpdateSystem() = default;

void GlobalUpdateSystem::Update() {
    // Priority updatables finish before the plain ones begin, and the jobs run after both.
    Tick<IPriorityUpdatable>([](IPriorityUpdatable& updatable) { updatable.PriorityUpdateLocal(); });
    Tick<IUpdatable>([](IUpdatable& updatable) { updatable.UpdateLocal(); });
    jobs->UpdateLocal();
}

void GlobalUpdateSystem::UpdateDelta(float deltaTime) {
    Tick<IUpdatableDelta>([=](IUpdatableDelta& updatable) { updatable.UpdateLocalDelta(deltaTime); });
}

void GlobalUpdateSystem::LateUpdate() {
    Tick<IPriorityLateUpdatable>([](IPriorityLateUpdatable& updatable) { updatable.PriorityLateUpdateLocal(); });
    Tick<ILateUpdatable>([](ILateUpdatable& updatable) { updatable.UpdateLateLocal(); });
}

void GlobalUpdateSystem::FixedUpdate() {
    Tick<IFixedUpdatable>([](IFixedUpdatable& updatable) { updatable.FixedUpdateLocal(); });
}

void GlobalUpdateSystem::Dispose() {
    std::apply([](auto&... module) { (module.Clear(), ...); }, modules);
    starts.Clear();
    lateStarts.Clear();
}

template <class Interface> void detail::RegisterForUpdates(Interface& updatable, BaseSystem& system, bool add) {
    // The system must already have its Owner, and that one its World.
    system.Owner->World->GlobalUpdateSystem.Register(updatable, system.Owner, add);
}
// The template's body is visible only here, so an interface without a line below fails to link.
template void detail::RegisterForUpdates(IPriorityUpdatable&, BaseSystem&, bool);
template void detail::RegisterForUpdates(IUpdatable&, BaseSystem&, bool);
template void detail::RegisterForUpdates(IUpdatableDelta&, BaseSystem&, bool);
template void detail::RegisterForUpdates(IPriorityLateUpdatable&, BaseSystem&, bool);
template void detail::RegisterForUpdates(ILateUpdatable&, BaseSystem&, bool);
template void detail::RegisterForUpdates(IFixedUpdatable&, BaseSystem&, bool);
template void detail::RegisterForUpdates(IGlobalStart&, BaseSystem&, bool);
template void detail::RegisterForUpdates(ILateStart&, BaseSystem&, bool);

}  // namespace VOSKFramework::Core
