// The scene object of a light entity (framework/core/FastEntity.h).
#pragma once

#include "engine/scene/Link.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"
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
    static foundation::FieldTable Fields() {
        if constexpr (foundation::Described<T>)
            return foundation::TableOf<&FastComponentMonoProvider::Component>();
        else
            return {};
    }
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
    static foundation::FieldTable Fields() { return foundation::TableOf<&FastActorProvider::FastActor>(); }
    engine::Link<Runhost::FastActor> FastActor;
};

// Links the fast entity to the FastActor that designers name, in place of the one on this provider's object.
class FastActorProviderFastProvider final
    : public FastComponentMonoProvider<FastActorProviderFastProvider, FastActorProvider> {};

}   // namespace VOSKFramework::Runhost
