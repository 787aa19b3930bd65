// The prefabs that an entity's view is made from, and the tags that tell its state.
#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

// A reference to a prefab whose root has a behaviour T.
template <class T> using ComponentReference = engine::PrefabWith<T>;
using ActorViewReference = ComponentReference<Actor>;
using UIViewReference = ComponentReference<UIActor>;

class EntityContainer;
const engine::Prefab* ViewOf(const EntityContainer& container);   // null without a ViewReferenceComponent

/// [VOSK] Marks components that a dead entity keeps until it is destroyed.
class IAfterLife {};

}   // namespace VOSKFramework::Runhost

namespace Commands {

/// [VOSK, Actor] Tells the world that an entity with a view is about to be disposed, while its actor is still valid.
struct ActorViewDisposedCommand {
    Runhost::Actor* Actor = nullptr;
};

}   // namespace Commands

namespace Components {

/// [VOSK, Actor] The prefab of the entity's actor. Every container that is spawned as an actor needs it.
class ViewReferenceComponent final : public BaseComponent,
                                     public IAfterLife,
                                     public IBeforeSerializationComponent,
                                     public IAfterSerializationComponent {
public:
    static FieldTable Fields();
    void BeforeDispose() override;
    void BeforeSync() override;
    void AfterSync() override;   // throws if there is no such prefab

    foundation::Needed<ActorViewReference> ViewReference;
    std::string AssetReferenceGuid;   // the packed form: the prefab's name
};

class UIViewReferenceComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<UIViewReference> ViewReference;
};

// A separate view that SpawnViewSystem attaches below the actor. Providers and view systems wait for that view.
class ViewReferenceGameObjectComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<AssetRef<Prefab>> ViewReference;
};

/// [VOSK, Tag] we mark entity when view ready for interaction
class ViewReadyTagComponent final : public BaseComponent {
public:
    void AfterInit() override;
    Handle<SceneObject> View;
};

/// [VOSK, Tag] Marks an entity whose view is attached and reported ready by another entity; its animator waits for
/// that.
class ViewDependencyTagComponent final : public BaseComponent {};
/// [VOSK, Tag] Makes PoolableTagComponent wait for a ready view before it calls the view's poolable parts.
class SetupAfterViewTagComponent final : public BaseComponent {};

/// [VOSK, Visual] How long a view should stay after its entity has ended.
class ViewDestructionDelayedComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Delay = 0;   // seconds
};

/// [VOSK, Tag] Marks an actor that stays in the scene for a while after its death.
class AfterLifeTagComponent final : public BaseComponent, public IAfterLife {};
/// [VOSK, Tag] Marks a dead actor whose time in the scene has run out.
class AfterLifeCompleteTagComponent final : public BaseComponent, public IAfterLife {};

}   // namespace Components
