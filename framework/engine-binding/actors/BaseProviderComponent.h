// Providers are components that find a part of their entity's view, by class or interface, and cache it:
//
//     class MuzzleMonoComponent final : public BehaviourOf<MuzzleMonoComponent> {};
//     class MuzzleProviderComponent final : public BaseProviderComponent<MuzzleMonoComponent> {};
//
//     Required<MuzzleProviderComponent> muzzle{this};
//     if (auto* point = muzzle->Get()) Fire(point->GetTransform().Position());
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/actors/AfterView.h"

namespace Components {

// The base of providers that follow the view. If the view is spawned separately, the first look-up waits for it.
class ViewProviderComponent : public BaseComponent, public IHaveActor, public IInitAfterView {
public:
    void Init() override {
        if (IsViewReady(*Owner)) InitAfterView();
    }
    void Dispose() override { Reset(); }
};

/// [VOSK, Provider] Finds one part of the entity's view when the view is ready, and again in each new view.
template <class T> class BaseProviderComponent : public ViewProviderComponent {
public:
    T* Get() const { return part.get(); }   // null when the view has no such part

    void InitAfterView() override { LookUp(); }
    void Reset() override { part = {}; }

protected:
    void LookUp() { part = HandleTo(Actor ? Actor->TryGetComponent<T>(true) : nullptr); }

private:
    Handle<T> part;
};

// A provider that also looks at Init, so a part of the actor itself is found before a separate view has arrived.
template <class T> class EagerProviderComponent : public BaseProviderComponent<T> {
public:
    void Init() override { this->LookUp(); }
};

// Gathers all parts of a type, at Init and again in each new view.
template <class T> class BasePartsProviderComponent : public ViewProviderComponent {
public:
    const std::vector<Handle<T>>& Get() const { return parts; }   // a destroyed part reads as null

    void Init() override { Gather(); }
    void InitAfterView() override { Gather(); }
    void Reset() override { parts.clear(); }

private:
    void Gather() {
        if (Actor) parts = Actor->TryGetComponents<T>();
    }

    std::vector<Handle<T>> parts;
};

enum class LookIn { OwnObject, Children };

// Finds a part of the actor itself, once, at Init. It keeps the part while separate views come and go.
template <class T, LookIn where> class ActorPartProviderComponent : public BaseComponent, public IHaveActor {
public:
    T* Get() const { return part.get(); }   // null when the actor has no such part

    void Init() override { part = HandleTo(Actor ? Actor->TryGetComponent<T>(where == LookIn::Children) : nullptr); }
    void Dispose() override { part = {}; }

private:
    Handle<T> part;
};

}   // namespace Components
