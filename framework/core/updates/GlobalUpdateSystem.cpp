/*
 * Keeps the update lists of one world and calls them in frame order. Registration only queues or
 * marks entries, and the next Tick of that list applies the changes before it loops, so callbacks
 * may register and leave in the middle of a tick. Start hooks wait in queues of their own until
 * Start, and run at once after that.
 */
#include "framework/core/updates/GlobalUpdateSystem.h"

#include "framework/core/World.h"
#include "framework/core/async/Jobs.h"

#include <algorithm>
#include <type_traits>

namespace VOSKFramework::Core {

template <class T> void UpdateModule<T>::Register(T& updatable, Entity* owner, bool add) {
    // Also set when the owner has ended and nothing is marked below: ApplyChanges then drops its
    // entries, which HasLeft already reports.
    hasChanges = true;
    if (add) {
        int priority = 0;
        if constexpr (requires { updatable.Priority(); }) priority = updatable.Priority();
        newcomers.emplace_back(&updatable, owner, priority);
    } else if (!owner || !owner->IsDisposed) {   // all that an ended entity had has left with it
        // An entry that has left may have had the same address.
        const auto isIt = [&](const Entry& entry) { return entry.updatable == &updatable && !entry.HasLeft(); };
        for (auto* const list : {&newcomers, &entries})
            if (const auto entry = std::ranges::find_if(*list, isIt); entry != list->end()) {
                // Only marked, as a Tick may be going through entries by index, and erasing here
                // would make it skip one.
                entry->updatable = nullptr;
                return;
            }
    }
}

// Newcomers go in behind entries of equal order, so registration order decides between equals.
// With priorities 0 and 5 in the list, a new 0 lands between them. Entries without an owner sort
// behind those that have one, whatever their priority.
template <class T> void UpdateModule<T>::ApplyChanges() {
    std::erase_if(entries, [](const Entry& entry) { return entry.HasLeft(); });
    for (const Entry& entry : newcomers)
        if (!entry.HasLeft())
            entries.insert(std::ranges::upper_bound(entries, entry.Order(), {}, &Entry::Order), entry);
    newcomers.clear();
    hasChanges = false;
}

template <class T> void StartModule<T>::Register(T& hook, const Entity* owner, bool add) {
    if (!add)
        std::erase_if(waiting, [&](const Entry& entry) { return entry.hook == &hook; });
    else if (!isStarted)
        waiting.push_back({&hook, owner});
    else
        Call({&hook, owner});
}

template <class T> void StartModule<T>::Call(const Entry& entry) {
    try {
        if constexpr (std::is_same_v<T, IGlobalStart>)
            entry.hook->GlobalStart();
        else
            entry.hook->LateStart();
    } catch (...) {
        detail::LogFaultOf(entry.owner);
    }
}

template <class T> void StartModule<T>::Start() {
    // Set first, so that a hook registered by another hook during the loop runs at once instead of
    // joining the queue.
    isStarted = true;
    while (!waiting.empty()) {
        // Copied and popped before the call, since the hook may change the queue by unregistering
        // itself or others.
        const Entry entry = waiting.front();
        waiting.pop_front();
        Call(entry);
    }
}

GlobalUpdateSystem::GlobalUpdateSystem() : jobs(std::make_unique<Core::ExecuteInUpdate>()) {}
GlobalUpdateSystem::~GlobalUpdateSystem() = default;

void GlobalUpdateSystem::Update() {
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

void GlobalUpdateSystem::PreFinishUpdate() {
    Tick<IPreFinishUpdatable>([](IPreFinishUpdatable& updatable) { updatable.PreFinishUpdate(); });
}

void GlobalUpdateSystem::FixedUpdate() {
    Tick<IFixedUpdatable>([](IFixedUpdatable& updatable) { updatable.FixedUpdateLocal(); });
}

void GlobalUpdateSystem::Dispose() {
    std::apply([](auto&... module) { (module.Clear(), ...); }, modules);
    // Clearing the start modules drops waiting hooks only; a module that has started still counts
    // as started.
    starts.Clear();
    lateStarts.Clear();
}

template <class Interface> void detail::RegisterForUpdates(Interface& updatable, BaseSystem& system, bool add) {
    system.Owner->World->GlobalUpdateSystem.Register(updatable, system.Owner, add);
}

// The member templates are defined in this source, so an interface without a line here fails to
// link where it is used.
#define UPDATE_INTERFACE(Module, Interface) \
    template class Module<Interface>;       \
    template void detail::RegisterForUpdates(Interface&, BaseSystem&, bool);
UPDATE_INTERFACE(UpdateModule, IPriorityUpdatable)
UPDATE_INTERFACE(UpdateModule, IUpdatable)
UPDATE_INTERFACE(UpdateModule, IUpdatableDelta)
UPDATE_INTERFACE(UpdateModule, IPriorityLateUpdatable)
UPDATE_INTERFACE(UpdateModule, ILateUpdatable)
UPDATE_INTERFACE(UpdateModule, IPreFinishUpdatable)
UPDATE_INTERFACE(UpdateModule, IFixedUpdatable)
UPDATE_INTERFACE(StartModule, IGlobalStart)
UPDATE_INTERFACE(StartModule, ILateStart)

}   // namespace VOSKFramework::Core
