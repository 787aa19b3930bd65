// The scene object of a light entity (framework/core/FastEntity.h).
#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/FastEntity.h"

namespace VOSKFramework::Runhost {

// A behaviour beside a FastActor that adds one component to the fast entity.
class IFastComponentMonoProvider {
public:
    virtual void AddComponent(const Core::FastEntity& fastEntity) = 0;
};
template <class Self, class T>
class FastComponentMonoProvider : public engine::BehaviourOf<Self>, public IFastComponentMonoProvider {
public:
    void AddComponent(const Core::FastEntity& fastEntity) override { fastEntity.AddComponent(Component); }
    T Component;
};

class FastActor : public engine::BehaviourOf<FastActor> {
public:
    void AddEntity(const Core::FastEntity& fastEntity);
    const Core::FastEntity& FastEntity() const { return entity; }

protected:
    virtual void OnEntityAdded() {}   // called when all providers have added their components

private:
    Core::FastEntity entity;
};

struct FastActorProvider : Core::IFastComponent {
    engine::Handle<Runhost::FastActor> FastActor;
};

// Links the fast entity to the FastActor on this provider's object.
class FastActorProviderFastProvider final
    : public FastComponentMonoProvider<FastActorProviderFastProvider, FastActorProvider> {
public:
    void OnCreated() override { Component.FastActor = Object().Get<FastActor>(); }
};

}   // namespace VOSKFramework::Runhost
