// The behaviour that makes an entity of a scene object. Everybody else reaches the object through it:
//
//     {"behaviours": [{"type": "Actor", "values": {"actorContainer": "Barrel", "initActorMode": "InitOnAwake"}}]}
//
// An object that stands in the scene says its container and when it begins. One that is made at run time says neither:
// whoever spawns it fills its entity.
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

enum class InitActorMode { Default, InitOnStart, TryToLoadOrInitOnStart, InitOnAwake };   // by others; by itself
enum class GuidGenerationRule { Default, PersistentUnique };                              // a new one; always the same

struct ActorInitModule {
    static foundation::FieldTable Fields();
    foundation::Guid Guid();   // for the next entity

    InitActorMode initActorMode = InitActorMode::Default;
    GuidGenerationRule guidRule = GuidGenerationRule::Default;
    foundation::Guid guid;
    int worldIndex = 0;
};

class Actor : public engine::BehaviourOf<Actor> {
public:
    static foundation::FieldTable Fields();

    // Null while it has none, and as soon as it has ended.
    Core::Entity* Entity() const { return entity.Get(); }
    bool IsInited() const { return Entity() && Entity()->IsInited; }
    std::string_view ContainerID() const { return Entity() ? Entity()->ContainerID() : std::string_view(); }
    const Runhost::ActorContainer* ActorContainer() const { return actorContainer.get(); }

    // Gives it an entity when it has none, and makes that live. Without a world it is the default one.
    void Init(Core::World* world = nullptr, bool initEntity = true, bool initWithContainer = false);
    void InitWithContainer(Core::World* world = nullptr) { Init(world, true, true); }
    // For callers who fill the entity themselves, and then call Init.
    void InitActorWithoutEntity(Core::World* world = nullptr) { Init(world, false, false); }
    void InitEntity() { Bound().Init(); }
    // Fills a new entity, or the one it has, which the caller then makes live.
    Core::Entity& InjectContainer(const EntityContainer& container, Core::World* world = nullptr,
                                  bool isAdditive = false,
                                  const std::vector<foundation::Ref<Core::BaseComponent>>& additionalComponents = {});

    void Dispose();             // ends the entity; the object stays
    void VoskDestroy();         // and gives the object back to its pool
    void RemoveActorToPool();   // the same, the object first
    void GenerateGuid();

    template <class T> void Command(const T& command) const {
        if (Entity()) Entity()->Command(command);
    }
    template <class T> T* GetVOSKComponent() const { return Entity() ? Entity()->GetComponent<T>() : nullptr; }
    template <class T> T& GetOrAddVOSKComponent() const { return Bound().GetOrAddComponent<T>(); }

    // Behaviours of its object, by class or interface: the first one, only while its entity lives, or all of them.
    template <class T> T* TryGetComponent(bool lookInChildsToo = false) const {
        if (!Core::IsAlive(Entity())) return nullptr;
        return lookInChildsToo ? Object().GetBelow<T>() : Object().Get<T>();
    }
    template <class T> std::vector<engine::Handle<T>> TryGetComponents() const;

    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override;

private:
    void BeginIf(InitActorMode mode);
    void Bind(Core::World& world);
    Core::Entity& Bound() const;   // throws when there is none

    ActorInitModule actorInitModule;
    engine::AssetRef<Runhost::ActorContainer> actorContainer;
    Core::AliveEntity entity;
};

// The window of a UI.
class UIActor final : public engine::BehaviourOf<UIActor, Actor> {};

// Its object is there and its entity lives.
inline bool IsAlive(const Actor* actor) { return actor && actor->IsAlive() && Core::IsAlive(actor->Entity()); }

// Of the same entity, both alive.
inline bool operator==(const Actor& a, const Actor& b) {
    return IsAlive(&a) && IsAlive(&b) && a.Entity()->GUID == b.Entity()->GUID;
}

// The whole scene ends: nothing need go back to its pool.
bool IsQuitting();

// To a behaviour that is seen as an interface, too.
template <class T> engine::Handle<T> HandleTo(T* part) {
    return part ? engine::Handle<T>(part, dynamic_cast<const engine::Living&>(*part)) : engine::Handle<T>();
}

template <class T> std::vector<engine::Handle<T>> Actor::TryGetComponents() const {
    std::vector<engine::Handle<T>> found;
    for (T* const part : Object().GetAllBelow<T>()) found.push_back(HandleTo(part));
    return found;
}

}   // namespace VOSKFramework::Runhost
