// The behaviour that binds a scene object to an entity. Systems reach the object through it:
//
//     {"behaviours": [{"type": "Actor", "values": {"actorContainer": "Barrel", "initActorMode": "InitOnAwake"}}]}
//
// An actor placed in the scene names its container and its init mode. A spawned actor names neither: the spawning code
// fills its entity.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Guid.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <vector>

namespace VOSKFramework::Runhost {

class ActorContainer;
class EntityContainer;

enum class InitActorMode { Default, InitOnStart, TryToLoadOrInitOnStart, InitOnAwake };   // who calls Init, and when
enum class GuidGenerationRule { Default, PersistentUnique };   // a new GUID per entity, or a fixed one

struct ActorInitModule {
    static foundation::FieldTable Fields();
    foundation::Guid Guid();   // the GUID for the actor's next entity
    const std::string& ID() const { return iD; }
    void SetID(std::string id) { iD = std::move(id); }

    std::string iD;   // by default the name of the actor's object
    InitActorMode initActorMode = InitActorMode::Default;
    GuidGenerationRule guidRule = GuidGenerationRule::Default;
    foundation::Guid guid;
    int worldIndex = 0;
};

class Actor : public engine::BehaviourOf<Actor> {
public:
    static foundation::FieldTable Fields();

    // Null before the actor is bound, and after its entity has ended.
    Core::Entity* Entity() const { return entity.Get(); }
    bool IsInited() const { return Entity() && Entity()->IsInited; }
    std::string_view ContainerID() const { return Entity() ? Entity()->ContainerID() : std::string_view(); }
    const Runhost::ActorContainer* ActorContainer() const { return actorContainer.get(); }
    ActorInitModule& InitModule() { return actorInitModule; }
    // Whether the pool has lent the object to another user since the entity was bound.
    bool IsLentToAnother() const;

    // Binds a new entity unless the actor has one, and initialises it. A null world means the default world.
    void Init(Core::World* world = nullptr, bool initEntity = true, bool initWithContainer = false);
    void InitWithContainer(Core::World* world = nullptr) { Init(world, true, true); }
    // For callers who fill the entity themselves, and then call Init.
    void InitActorWithoutEntity(Core::World* world = nullptr) { Init(world, false, false); }
    void InitEntity() { NeededEntity().Init(); }
    // Fills a new entity or, if `isAdditive`, the current one. The caller initialises it.
    Core::Entity& InjectContainer(const EntityContainer& container, Core::World* world = nullptr,
                                  bool isAdditive = false,
                                  const std::vector<foundation::Ref<Core::BaseComponent>>& additionalComponents = {});

    void Dispose();       // ends the entity; the object stays
    void VoskDestroy();   // ends the entity and returns the object to its pool
    void RemoveActorToPool() { VoskDestroy(); }
    void GenerateGuid();

    template <class T> void Command(const T& command) const {
        if (Entity()) Entity()->Command(command);
    }
    template <class T> T* GetVOSKComponent() const { return Entity() ? Entity()->GetComponent<T>() : nullptr; }
    template <class T> T& GetOrAddVOSKComponent() const { return NeededEntity().GetOrAddComponent<T>(); }

    // Finds behaviours by class or interface. TryGetComponent gives null unless the entity is alive.
    template <class T> T* TryGetComponent(bool lookInChildsToo = false) const {
        if (!Core::IsAlive(Entity())) return nullptr;
        return lookInChildsToo ? Object().GetBelow<T>() : Object().Get<T>();
    }
    template <class T> std::vector<engine::Handle<T>> TryGetComponents() const;

    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override;
    bool AlwaysHearsOfDestruction() const override { return true; }   // an inactive actor can have an entity

private:
    void InitIfModeIs(InitActorMode mode);
    void BindNewEntity(Core::World& world);
    void LinkEntity();
    Core::Entity& NeededEntity() const;   // throws when the actor has no entity

    ActorInitModule actorInitModule;
    engine::AssetRef<Runhost::ActorContainer> actorContainer;
    Core::AliveEntity entity;
    int lease = 0;   // the pool's lease under which the entity was bound; 0 if the object was not on loan
};

// The actor of a window or widget.
class UIActor final : public engine::BehaviourOf<UIActor, Actor> {};

// True if both the scene object and the entity are alive.
inline bool IsAlive(const Actor* actor) { return actor && actor->IsAlive() && Core::IsAlive(actor->Entity()); }

// Two actors are equal if both are alive and their entities have the same GUID.
inline bool operator==(const Actor& a, const Actor& b) {
    return IsAlive(&a) && IsAlive(&b) && a.Entity()->GUID == b.Entity()->GUID;
}

// True while the application quits, when views need not return to their pools.
bool IsQuitting();

// Makes a handle to a behaviour, even when T is only an interface of it.
template <class T> engine::Handle<T> HandleTo(T* part) {
    return part ? engine::Handle<T>(part, dynamic_cast<const engine::Living&>(*part)) : engine::Handle<T>();
}

template <class T> std::vector<engine::Handle<T>> Actor::TryGetComponents() const {
    std::vector<engine::Handle<T>> found;
    for (T* const part : Object().GetAllBelow<T>()) found.push_back(HandleTo(part));
    return found;
}

}   // namespace VOSKFramework::Runhost
