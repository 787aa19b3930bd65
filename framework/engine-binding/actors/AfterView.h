// Tells the components and systems of an entity when its view is ready and when it goes away.
//
// A view is the actor's own object, or one that comes later and hangs below it. An entity whose view comes later has a
// ViewReferenceGameObjectComponent; every other one has its view from the beginning.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"

namespace engine {
class SceneObject;
}

namespace VOSKFramework::Runhost {

// For components and systems. InitAfterView may come twice in a row.
class IInitAfterView {
public:
    virtual void InitAfterView() = 0;
    virtual void Reset() = 0;
};

struct AfterViewService {
    static void ProcessAfterView(Core::Entity& entity, engine::SceneObject& view);
    static void ProcessReset(Core::Entity& entity);

    // These only call the components and systems, without the tag: for abilities, which share their owner's view.
    static void InitParts(Core::Entity& entity);
    static void ResetParts(Core::Entity& entity);
};

// Whether what the entity needs from its view can be looked up.
bool IsViewReady(const Core::Entity& entity);

}   // namespace VOSKFramework::Runhost

namespace Systems {

/// [VOSK, Visual] The base of systems that must wait for the entity's view and let go of it when it is replaced.
class BaseViewSystem : public Reacting<BaseSystem, IAfterEntityInit, IInitAfterView> {
public:
    void AfterEntityInit() override;
    void InitAfterView() override;
    void Reset() override;

protected:
    virtual void InitAfterViewLocal() = 0;   // may come twice in a row
    virtual void ResetLocal() = 0;

    bool isReady = false;
};

}   // namespace Systems
