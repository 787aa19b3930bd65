#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/pooling/PoolableViews.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace VOSKFramework::Runhost {

using PoolableReference = ComponentReference<PoolableMonoComponent>;   // a view whose parts take part in pooling

}   // namespace VOSKFramework::Runhost

namespace Components {

/// [VOSK, Poolable, Tag] Makes the entity's object return to its pool, instead of being destroyed, when the entity
/// ends.
class PoolableTagComponent final : public BaseComponent, public IAfterLife, public IInitAfterView {
public:
    void AfterInit() override { hasView = !Owner->ContainsMask<SetupAfterViewTagComponent>(); }
    void InitAfterView() override { hasView = true; }
    void Reset() override { hasView = false; }

    void StartOnPooling() const { CallParts(&IStartOnPooling::StartOnPooling); }   // includes inactive parts
    void StopOnPooling() const { CallParts(&IStopOnPooling::Stop); }

private:
    template <class Part> void CallParts(void (Part::*call)()) const {
        Runhost::Actor* const actor = hasView ? AsActor(*Owner) : nullptr;
        if (!actor) return;
        for (const auto& part : actor->TryGetComponents<Part>())
            if (part) (part.get()->*call)();
    }

    bool hasView = false;
};

/// [VOSK, Poolable] Holds the poolable views below the actor, and the borrowed views that are returned when the entity
/// ends.
class PoolableViewsProviderComponent final : public BasePartsProviderComponent<IPoolableView> {
public:
    void Dispose() override;
    std::vector<PooledView> RunTimeViews;
};

/// [VOSK, Poolable] The seconds left until a countdown system destroys the entity.
class RemoveDelayComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Delay = 2;
};

}   // namespace Components
