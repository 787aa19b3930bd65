// The scene object of a light entity (framework/core/FastEntity.h).
#pragma once

#include "engine/scene/SceneObject.h"
#include "framework/core/FastEntity.h"

namespace VOSKFramework::Runhost {

// Beside a FastActor: what its entity gets. `class SpeedProvider final : public
// FastComponentMonoProvider<SpeedProvider, Speed>`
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

class FastActor final : public engine::BehaviourOf<FastActor> {
public:
    void AddEntity(const Core::FastEntity& fastEntity);
    const Core::FastEntity& FastEntity() const { return entity; }

private:
    Core::FastEntity entity;
};

struct FastActorProvider : Core::IFastComponent {
    engine::Handle<Runhost::FastActor> FastActor;
};

}   // namespace VOSKFramework::Runhost
