// The frame of one world, driven by the game's controller, for one world after the other:
//
//     Update, UpdateDelta                 each frame
//     LateUpdate, then World::EndFrame    after each frame
//     FixedUpdate                         each physics step
#pragma once

#include "foundation/Event.h"
#include "framework/core/Entity.h"
#include "framework/core/updates/Updates.h"

#include <cstddef>
#include <deque>
#include <memory>
#include <tuple>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

// The updatables of one interface. Whoever leaves during a tick is not called any more, and newcomers wait for the next
// one. What one throws is logged, and the others have their turn.
template <class T> class UpdateModule {
public:
    void Register(T& updatable, Entity* owner, bool add);

    template <class Call> void Tick(Call call) {
        if (hasChanges) ApplyChanges();
        for (std::size_t i = 0; i < entries.size(); ++i) {
            const Entry entry = entries[i];
            if (entry.HasLeft() || (entry.owner.Entity && entry.owner.Entity->IsPaused)) continue;
            try {
                call(*entry.updatable);
            } catch (...) {
                detail::LogFaultOf(entry.owner.Entity);
            }
        }
    }

    void Clear() { *this = UpdateModule(); }

private:
    void ApplyChanges();

    struct Entry {
        T* updatable;        // null once it has left by itself
        AliveEntity owner;   // entries without an owner always run, after the others
        int priority;

        bool HasLeft() const { return !updatable || (owner.Entity && !owner.IsAlive()); }
        auto Order() const { return std::pair(owner.Entity == nullptr, priority); }
    };
    std::vector<Entry> entries, newcomers;
    bool hasChanges = false;
};

// Hooks that run once, at Start, or at once if Start has already run. What one throws is logged.
template <class T> class StartModule {
public:
    void Register(T& hook, const Entity* owner, bool add);
    void Start();
    void Clear() { waiting = std::deque<Entry>(); }
    bool IsStarted() const { return isStarted; }

private:
    struct Entry {
        T* hook;
        const Entity* owner;
    };
    static void Call(const Entry& entry);

    std::deque<Entry> waiting;
    bool isStarted = false;
};

class ExecuteInUpdate;

/// [VOSK, Global] Holds the update lists of one world; the game's controller ticks them in frame order.
class GlobalUpdateSystem {
public:
    GlobalUpdateSystem();
    ~GlobalUpdateSystem();

    void Start() { starts.Start(); }
    void LateStart() { lateStarts.Start(); }
    bool IsGlobalStarted() const { return starts.IsStarted(); }
    bool IsLateStarted() const { return lateStarts.IsStarted(); }

    void Update();
    void UpdateDelta(float deltaTime);
    void LateUpdate();
    void PreFinishUpdate();   // by World::EndFrame
    void FixedUpdate();
    void Dispose();

    // For one of the interfaces of Updates.h. Systems come here by listing it; others may have no owner.
    template <class T> void Register(T& updatable, Entity* owner, bool add) {
        std::get<UpdateModule<T>>(modules).Register(updatable, owner, add);
    }
    void Register(IGlobalStart& hook, Entity* owner, bool add) { starts.Register(hook, owner, add); }
    void Register(ILateStart& hook, Entity* owner, bool add) { lateStarts.Register(hook, owner, add); }

    foundation::Event<> FinishUpdate;   // the world has settled what the frame has changed

    Core::ExecuteInUpdate& ExecuteInUpdate() { return *jobs; }

private:
    template <class T, class Call> void Tick(Call call) { std::get<UpdateModule<T>>(modules).Tick(call); }

    std::tuple<UpdateModule<IPriorityUpdatable>, UpdateModule<IUpdatable>, UpdateModule<IUpdatableDelta>,
               UpdateModule<IPriorityLateUpdatable>, UpdateModule<ILateUpdatable>, UpdateModule<IPreFinishUpdatable>,
               UpdateModule<IFixedUpdatable>>
        modules;
    StartModule<IGlobalStart> starts;
    StartModule<ILateStart> lateStarts;
    std::unique_ptr<Core::ExecuteInUpdate> jobs;
};

}   // namespace VOSKFramework::Core
