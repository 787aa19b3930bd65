// What an entity's view is made from, and how far it is.
#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

// A prefab whose root has such a behaviour.
template <class T> using ComponentReference = engine::PrefabWith<T>;
using ActorViewReference = ComponentReference<Actor>;
using UIViewReference = ComponentReference<UIActor>;

class EntityContainer;
const engine::Prefab* ViewOf(const EntityContainer& container);   // by its ViewReferenceComponent; null without one

// What is still wanted when its entity has died.
class IAfterLife {};

}   // namespace VOSKFramework::Runhost

namespace Commands {

struct ActorViewDisposedCommand {
    Runhost::Actor* Actor = nullptr;
};

}   // namespace Commands

namespace Components {

// The prefab of the entity's actor. Whatever is spawned has it in its container.
class ViewReferenceComponent final : public BaseComponent, public IAfterLife {
public:
    static FieldTable Fields();
    void BeforeDispose() override;
    foundation::Needed<ActorViewReference> ViewReference;
};

class UIViewReferenceComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<UIViewReference> ViewReference;
};

// A view of its own that SpawnViewSystem hangs below the actor. With it the entity waits for that view.
class ViewReferenceGameObjectComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<AssetRef<Prefab>> ViewReference;
};

// The view can be used. When it comes to a living entity, the systems of that hear of it by
// AddComponentReactLocalCommand<ViewReadyTagComponent>, before View is set.
class ViewReadyTagComponent final : public BaseComponent {
public:
    void AfterInit() override;
    Handle<SceneObject> View;
};

class ViewDependencyTagComponent final : public BaseComponent {};   // others attach the view and mark it as ready
class SetupAfterViewTagComponent final : public BaseComponent {
};   // poolable parts are gathered from a view that comes later

class ViewDestructionDelayedComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Delay = 0;   // seconds
};

class AfterLifeTagComponent final : public BaseComponent, public IAfterLife {};           // stays a while after death
class AfterLifeCompleteTagComponent final : public BaseComponent, public IAfterLife {};   // and has done so

}   // namespace Components
