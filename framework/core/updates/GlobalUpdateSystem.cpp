#include "framework/core/updates/GlobalUpdateSystem.h"

#include "framework/core/World.h"
#include "framework/core/async/Jobs.h"

#include <algorithm>
#include <iterator>
#include <type_traits>

namespace VOSKFramework::Core {

template <class T> void UpdateModule<T>::Register(T& updatable, Entity* owner, bool add) {
    if (!add && owner && owner->IsDisposed)
        isAnyOwnerGone = true;
    else if (!add)
        Unregister(updatable);
    else if constexpr (requires { updatable.Priority(); })
        added.emplace_back(&updatable, owner, updatable.Priority());
    else
        added.emplace_back(&updatable, owner, 0);
}

// A registration that is still pending is cancelled at once, so `removed` only ever refers to `entries`.
template <class T> void UpdateModule<T>::Unregister(T& updatable) {
    const auto pending = std::ranges::find(added.rbegin(), added.rend(), &updatable, &Entry::updatable);
    if (pending != added.rend())
        added.erase(std::next(pending).base());
    else
        removed.push_back(&updatable);
}

// Removals come first: a newcomer may have the address of an updatable that was removed and freed.
template <class T> void UpdateModule<T>::ApplyChanges() {
    for (const T* const updatable : removed) {
        const auto entry = std::ranges::find(entries, updatable, &Entry::updatable);
        if (entry != entries.end()) entries.erase(entry);
    }
    if (isAnyOwnerGone) std::erase_if(entries, [](const Entry& entry) { return entry.IsOwnerGone(); });
    for (const Entry& entry : added)
        if (!entry.IsOwnerGone())
            entries.insert(std::ranges::upper_bound(entries, entry.Order(), {}, &Entry::Order), entry);
    added.clear();
    removed.clear();
    isAnyOwnerGone = false;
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
    isStarted = true;
    while (!waiting.empty()) {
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
    starts.Clear();
    lateStarts.Clear();
}

template <class Interface> void detail::RegisterForUpdates(Interface& updatable, BaseSystem& system, bool add) {
    system.Owner->World->GlobalUpdateSystem.Register(updatable, system.Owner, add);
}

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
