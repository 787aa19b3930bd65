// How a system takes part in the frame. It is called while its entity is alive and not paused.
#pragma once

#include "framework/core/System.h"

namespace VOSKFramework::Core {

namespace detail {
template <class Interface> void RegisterForUpdates(Interface& updatable, BaseSystem& system, bool add);
}

template <class Self> class IRegisterUpdatable {
public:
    static void Follow(Moment moment, Self& self, BaseSystem& system) {
        if (moment == Moment::Register) detail::RegisterForUpdates(self, system, true);
        if (moment == Moment::Unbind) detail::RegisterForUpdates(self, system, false);
    }
};

// ---- each frame, in this order ----------------------------------------------------------------

class IPriorityUpdatable : public IRegisterUpdatable<IPriorityUpdatable> {
public:
    virtual int Priority() const = 0;   // lower ones run first
    virtual void PriorityUpdateLocal() = 0;
};

class IUpdatable : public IRegisterUpdatable<IUpdatable> {
public:
    virtual void UpdateLocal() = 0;
};

class IUpdatableDelta : public IRegisterUpdatable<IUpdatableDelta> {
public:
    virtual void UpdateLocalDelta(float deltaTime) = 0;   // seconds of game time
};

class IPriorityLateUpdatable : public IRegisterUpdatable<IPriorityLateUpdatable> {
public:
    virtual int Priority() const = 0;
    virtual void PriorityLateUpdateLocal() = 0;
};

class ILateUpdatable : public IRegisterUpdatable<ILateUpdatable> {
public:
    virtual void UpdateLateLocal() = 0;
};

// After the whole frame, before the world settles what it has changed: for removals that must wait until all updates
// have run.
class IPreFinishUpdatable : public IRegisterUpdatable<IPreFinishUpdatable> {
public:
    virtual void PreFinishUpdate() = 0;
};

// ---- at other times -----------------------------------------------------------------------------

class IFixedUpdatable : public IRegisterUpdatable<IFixedUpdatable> {   // each physics step
public:
    virtual void FixedUpdateLocal() = 0;
};

class IGlobalStart : public IRegisterUpdatable<IGlobalStart> {   // once, when the world starts, or at once if it has
public:
    virtual void GlobalStart() = 0;
};

class ILateStart : public IRegisterUpdatable<ILateStart> {   // once, after all of the world's global starts
public:
    virtual void LateStart() = 0;
};

}   // namespace VOSKFramework::Core
