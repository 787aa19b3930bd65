// Fields of a system that fill themselves when it is bound to its entity.
//
//     Required<HealthComponent> health{this};      // the owner's, added when it has none
//     Single<GameStateComponent> gameState{this};  // the world's one, or null when it has none at that moment
//
// If a container lacks a required component that has a `Needed` field, the log names both.
//
// A removed system can read its fields until the frame has ended. Then they are empty: using an empty one throws, with
// the names of system and type.
#pragma once

#include "framework/core/System.h"

#include <concepts>

namespace VOSKFramework::Core {

class InjectedField {
protected:
    enum class Source { Owner, WorldComponent, WorldSystem };

    InjectedField(BaseSystem* system, Source source, const ListedType& type)
        : system(*system), type(type), source(source) {
        *system->lastLink = this;
        system->lastLink = &next;
    }
    InjectedField(const InjectedField&) = delete;
    InjectedField& operator=(const InjectedField&) = delete;

    foundation::Counted& Object() const {
        if (!object) ThrowEmpty();
        return *object;
    }
    bool IsEmpty() const { return !object; }

private:
    friend class BaseSystem;
    friend class BindingReport;
    void Fill(Core::Entity& owner);
    [[noreturn]] void ThrowEmpty() const;

    InjectedField* next = nullptr;
    const BaseSystem& system;
    const ListedType& type;
    foundation::Ref<foundation::Counted> object;
    const Source source;
};

template <class T> class Required : InjectedField {
public:
    explicit Required(BaseSystem* system) : InjectedField(system, Source::Owner, TypesMap::GetComponentInfo<T>()) {}

    T* get() const { return static_cast<T*>(&Object()); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
};

template <class T> class Single : InjectedField {
public:
    explicit Single(BaseSystem* system)
        requires std::derived_from<T, BaseSystem>
        : InjectedField(system, Source::WorldSystem, TypesMap::GetSystemInfo<T>()) {}
    explicit Single(BaseSystem* system)
        : InjectedField(system, Source::WorldComponent, TypesMap::GetComponentInfo<T>()) {}

    T* get() const { return IsEmpty() ? nullptr : static_cast<T*>(&Object()); }
    T* operator->() const { return static_cast<T*>(&Object()); }
    T& operator*() const { return static_cast<T&>(Object()); }
    explicit operator bool() const { return !IsEmpty(); }
};

}   // namespace VOSKFramework::Core
