// The behaviour of one entity. A system's declaration says all that it takes part in:
//
//     class HealthSystem final : public SystemOf<HealthSystem, BaseSystem, IUpdatable, IReactCommand<HealCommand>> {
//     public:
//         void UpdateLocal() override;
//         void CommandReact(const HealCommand& command) override;
//
//     private:
//         Required<HealthComponent> health{this};
//     };
//
// Each interface in the list follows the system through its life: it enters the list of listeners or updatables that it
// stands for, and leaves it again. A new interface needs nothing but its own `Follow`.
#pragma once

#include "foundation/Guid.h"
#include "foundation/TypeHash.h"
#include "framework/core/Names.h"
#include "framework/core/types/Recycled.h"
#include "framework/core/types/TypesMap.h"

#include <cstdint>
#include <string_view>

namespace VOSKFramework::Core {

class Entity;
class InjectedField;

enum class Moment {
    Bind,   // to commands, requests and the owner's actor; for all systems of an entity before any InitSystem
    AfterEntityInit,
    Register,   // for updates and news of entities: the system is live
    Unbind,     // from everything
    Pause,
    UnPause,
    ThreadStart,
    ApplicationQuit,
    BeforeMigration,
    AfterMigration,
};

class BaseSystem : public Recycled {
public:
    BaseSystem() = default;
    BaseSystem(const BaseSystem&) = delete;
    BaseSystem& operator=(const BaseSystem&) = delete;

    virtual void InitSystem() {}      // bound and with its fields filled, and so are the other systems of its entity
    virtual void BeforeDispose() {}   // the whole entity ends
    virtual void Dispose() {}         // the system was taken off its entity; its fields can still be read

    virtual const SystemInfo& GetInfo() const = 0;
    std::int32_t GetTypeHashCode() const { return GetInfo().TypeHashCode; }
    const foundation::Guid& SystemGuid() const;

    Core::Entity* Owner = nullptr;
    bool IsDisposed = false;

protected:
    void OwnFieldsFollow() { ownFields = lastLink; }   // those of the bases are linked already
    virtual void Follow(Moment) {}
    bool IsRegistrationDue() const { return stage == Stage::Bound || stage == Stage::Begun; }

private:
    friend class BindingReport;
    friend class Entity;
    friend class InjectedField;
    friend class World;

    enum class Stage {
        Unbound,   // new on its entity, off it, or on the way to another world
        Bound,
        Begun,     // InitSystem has been called
        Running,   // registered
    };

    bool IsBound() const { return stage != Stage::Unbound; }
    void FillFields();
    void ClearFields();
    void ReplaceInFields(const BaseComponent& replaced, BaseComponent& replacement);

    foundation::Ref<BaseSystem> self;   // while it is on an entity
    Stage stage = Stage::Unbound;
    InjectedField* firstField = nullptr;
    InjectedField** lastLink = &firstField;
    InjectedField** ownFields = &firstField;   // where those of the system's own type begin
    mutable foundation::Guid guid;
};

// An abstract system whose interfaces pass on to its heirs, ahead of their own.
template <class Base, class... Interfaces> class Reacting : public Base, public Interfaces... {
protected:
    void Follow(Moment moment) override {
        Base::Follow(moment);
        (FollowAs<Interfaces>(moment), ...);
    }

private:
    template <class Interface> void FollowAs(Moment moment) {
        // A start hook runs in the middle of the registration, and may take the system off its entity.
        if (moment == Moment::Register && !this->IsRegistrationDue()) return;
        if constexpr (requires { &Interface::Follow; })
            Interface::Follow(moment, static_cast<Interface&>(*this), static_cast<BaseSystem&>(*this));
    }
};

template <class Self, class Base = BaseSystem, class... Interfaces>
class SystemOf : public Reacting<Base, Interfaces...> {
public:
    SystemOf() { this->OwnFieldsFollow(); }

    const SystemInfo& GetInfo() const override {
        // Whatever lives in the namespace Systems must be listed, or the linker misses it here.
        if constexpr (foundation::FullTypeName<Self>().starts_with("Systems::"))
            return TypesMap::GetSystemInfo<Self>();
        else
            return unlisted;
    }

private:
    static constexpr SystemInfo unlisted{{foundation::TypeName<Self>(), foundation::typeHash<Self>}};
};

// ---- further interfaces; commands and requests are in Commands.h, updates in Updates.h ---------------------------

// All components and systems of the owner are initialised.
class IAfterEntityInit {
public:
    virtual void AfterEntityInit() = 0;

    static void Follow(Moment moment, IAfterEntityInit& self, BaseSystem&) {
        if (moment == Moment::AfterEntityInit) self.AfterEntityInit();
    }
};

// Hears of each entity that came to its world or left it, at the end of the frame.
class IReactEntity {
public:
    virtual void EntityReact(Core::Entity& entity, bool isAdded) = 0;

    static void Follow(Moment moment, IReactEntity& self, BaseSystem& system);
};

class IHavePause {
public:
    virtual void Pause() = 0;
    virtual void UnPause() = 0;

    static void Follow(Moment moment, IHavePause& self, BaseSystem&) {
        if (moment == Moment::Pause) self.Pause();
        if (moment == Moment::UnPause) self.UnPause();
    }
};

// Once at start-up, on the main thread.
class IOnThreadStartInit {
public:
    virtual void OnThreadStartInit() = 0;

    static void Follow(Moment moment, IOnThreadStartInit& self, BaseSystem&) {
        if (moment == Moment::ThreadStart) self.OnThreadStartInit();
    }
};

class IOnApplicationQuit {
public:
    virtual void OnApplicationExit() = 0;

    static void Follow(Moment moment, IOnApplicationQuit& self, BaseSystem&) {
        if (moment == Moment::ApplicationQuit) self.OnApplicationExit();
    }
};

}   // namespace VOSKFramework::Core
