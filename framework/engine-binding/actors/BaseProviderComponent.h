// A component that finds a part of its entity's view, by class or interface, and lets go of it when the view goes:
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

class ViewProviderComponent : public BaseComponent, public IHaveActor, public IInitAfterView {
public:
    void Init() override {
        if (IsViewReady(*Owner)) InitAfterView();
    }
    void Dispose() override { Reset(); }
};

template <class T> class BaseProviderComponent : public ViewProviderComponent {
public:
    T* Get() const { return part.get(); }   // null when the view has none

    void InitAfterView() override { part = HandleTo(Actor ? Actor->TryGetComponent<T>(true) : nullptr); }
    void Reset() override { part = {}; }

private:
    Handle<T> part;
};

// The same for all parts of a kind.
template <class T> class BasePartsProviderComponent : public ViewProviderComponent {
public:
    const std::vector<Handle<T>>& Get() const { return parts; }   // one that was destroyed reads as null

    void InitAfterView() override {
        if (Actor) parts = Actor->TryGetComponents<T>();
    }
    void Reset() override { parts.clear(); }

private:
    std::vector<Handle<T>> parts;
};

}   // namespace Components
