// Makes actors and entities from containers at run time. They are filled, and the caller initialises them:
//
//     Actor& troll = MakeActor(*container);
//     troll.GetTransform().SetPosition(place);
//     InitOrDestroy(troll);
//
// There is nothing to wait for: a container is loaded together with its view.
#pragma once

#include "foundation/Task.h"
#include "framework/core/World.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <stdexcept>

namespace Components {
class ViewReferenceComponent;
}

namespace VOSKFramework::Runhost {

inline constexpr glm::quat noRotation{1, 0, 0, 0};

// An entity without a view: an ability, a reward, a quest.
Core::Entity& GetEntity(const EntityContainer& container, Core::World* world = nullptr, bool needInit = true);

// Instantiates the prefab of the container's ViewReferenceComponent. A null world means the default world.
Actor& MakeActor(const EntityContainer& container, Core::World* world = nullptr, const glm::vec3& position = {},
                 const glm::quat& rotation = noRotation, engine::SceneObject* parent = nullptr);
// The same with a pooled view. With a PoolableTagComponent the view returns when the entity is destroyed.
Actor& MakePooledActor(const EntityContainer& container, Core::World* world = nullptr, const glm::vec3& position = {},
                       const glm::quat& rotation = noRotation, engine::SceneObject* parent = nullptr);
// Initialises a new actor. One that fails would stand in the scene lifeless, so it is destroyed. Rethrows the error.
void InitOrDestroy(Actor& actor);

// ---- the same as tasks, for code that awaits them among others -----------------------------------------

// Instantiates the prefab that the component names. The actor has no entity yet.
foundation::Task<Actor*> GetActor(const Components::ViewReferenceComponent& viewReferenceComponent,
                                  glm::vec3 position = {}, glm::quat rotation = noRotation,
                                  engine::Handle<engine::SceneObject> parent = {});
foundation::Task<Actor*> GetActor(const EntityContainer& container, Core::World* world = nullptr,
                                  bool needLoadContainer = true, glm::vec3 position = {},
                                  glm::quat rotation = noRotation, engine::Handle<engine::SceneObject> parent = {});
foundation::Task<Actor*> GetActorFromPool(const EntityContainer& container, Core::World* world = nullptr,
                                          glm::vec3 position = {}, glm::quat rotation = noRotation,
                                          engine::Handle<engine::SceneObject> parent = {});
// Makes a new actor from the container that the entity was filled from. That container may have to be loaded.
foundation::Task<Actor*> GetActor(const Core::Entity& entity);

// ---- parts of containers and entities ------------------------------------------------------------------

// A copy of the component that designers have set.
template <class T> foundation::Ref<T> GetComponentInstance(const EntityContainer& container) {
    for (const ComponentBluePrint& bluePrint : container.Components())
        if (dynamic_cast<const T*>(&bluePrint.GetVOSKComponent()))
            return dynamic_cast<T*>(bluePrint.GetComponentInstance().get());
    throw std::out_of_range(container.Name() + " has no " + std::string(foundation::TypeName<T>()));
}

// Removes all components and systems that are a T.
template <class T> void RemoveVoskComponentsAndSystems(Core::Entity& entity) {
    entity.ForEachComponent([&](Core::BaseComponent& component) {
        if (dynamic_cast<T*>(&component)) entity.RemoveComponent(component.GetTypeHashCode());
    });
    entity.ForEachSystem([&](Core::BaseSystem& system) {
        if (dynamic_cast<T*>(&system)) entity.RemoveVoskSystem(system);
    });
}

// Like GetActor, but without the components and systems that are a T.
template <class T>
// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
foundation::Task<Actor*> GetActorExluding(const EntityContainer& container, Core::World* world = nullptr,
                                          bool initEntity = true, glm::vec3 position = {}) {
    Actor& actor = MakeActor(container, world, position);
    RemoveVoskComponentsAndSystems<T>(*actor.Entity());
    if (initEntity) actor.InitEntity();
    co_return &actor;
}

// At the end of the frame, removes the components that the container does not list, other than the `Except` types.
template <class... Except> void RemoveNotBaseComponents(const EntityContainer& container, const Core::Entity& entity) {
    entity.ForEachComponent([&](Core::BaseComponent& component) {
        const bool isExcepted = (dynamic_cast<Except*>(&component) || ...);
        if (!isExcepted && !container.ContainsComponent(component.GetTypeHashCode()))
            entity.World->Command(Commands::RemoveVoskComponentWorldCommand{&component});
    });
}

// Makes one entity per container, for the caller to initialise. Returns false if the list is not empty.
bool FillEntitiesList(const std::vector<engine::AssetRef<EntityContainer>>& containers,
                      std::vector<Core::Entity*>& entities, const Core::Entity& owner, Core::World* world = nullptr);

}   // namespace VOSKFramework::Runhost
