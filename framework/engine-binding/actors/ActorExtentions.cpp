/*
 * Turns containers into entities and actors at run time. For an actor, the container's view is
 * instantiated or borrowed from a pool, InitActorWithoutEntity binds an entity, and the container
 * fills it. Initialising is left to the caller, who can place or change the actor first;
 * InitOrDestroy does it with cleaning up on failure. The tasks wrap the same steps, and only the
 * one that takes an entity awaits anything, namely the loading of its container.
 */
#include "framework/engine-binding/actors/ActorExtentions.h"

#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/assets/AssetService.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace VOSKFramework::Runhost {

using Components::ViewReferenceComponent;
using engine::Handle;
using engine::SceneObject;
using foundation::Task;

namespace {

Core::World& WorldOr(Core::World* world) { return world ? *world : Core::EntityManager::Default(); }

const ViewReferenceComponent& NeededView(const EntityContainer& container) {
    if (const auto* const view = container.GetComponent<ViewReferenceComponent>()) return *view;
    throw std::logic_error("actor " + container.Name() + " does not have any view ");
}

// The prefab's own object must carry an Actor, since MakeActor dereferences the result.
Actor* InstantiateActor(const ViewReferenceComponent& view, const glm::vec3& position, const glm::quat& rotation,
                        SceneObject* parent) {
    const auto prefab = Core::SingleOf<Systems::AssetService>().GetContainer(*view.ViewReference);
    return prefab->Instantiate(position, rotation, parent).Get<Actor>();
}

}   // namespace

Core::Entity& GetEntity(const EntityContainer& container, Core::World* world, bool needInit) {
    Core::Entity& entity = Core::Entity::Get(WorldOr(world), container.Name());
    if (needInit) container.Init(entity);
    // Written after the fill, so the name of this container stands whatever the fill has set.
    // GetActor(entity) reads it to find the container again. Without `needInit` the entity gets
    // this ID but none of the container's contents.
    entity.GetOrAddComponent<Components::ActorContainerID>().ID = container.Name();
    return entity;
}

bool FillEntitiesList(const std::vector<engine::AssetRef<EntityContainer>>& containers,
                      std::vector<Core::Entity*>& entities, const Core::Entity& owner, Core::World* world) {
    // A list that already has entries is left as it is, so a repeated call does not make the
    // entities twice.
    if (!entities.empty()) return false;
    for (const auto& container : containers) {
        // An empty reference is skipped with a warning, so positions in the two lists may differ:
        // containers A, empty, B give two entities, with B's at index 1.
        if (container)
            entities.push_back(&GetEntity(*container, world));
        else
            Core::VOSKDebug::LogWarning("пустой контейнер у " + owner.ID);
    }
    return true;
}

Actor& MakeActor(const EntityContainer& container, Core::World* world, const glm::vec3& position,
                 const glm::quat& rotation, SceneObject* parent) {
    Actor& actor = *InstantiateActor(NeededView(container), position, rotation, parent);
    // Must come before the fill, because a new actor has no entity until it is bound. The actor's
    // own actorContainer is not applied, only the container passed in.
    actor.InitActorWithoutEntity(world);
    container.Init(*actor.Entity());
    return actor;
}

Actor& MakePooledActor(const EntityContainer& container, Core::World* world, const glm::vec3& position,
                       const glm::quat& rotation, SceneObject* parent) {
    const engine::Prefab* const view = ViewOf(container);
    // Checked before the pool is asked, so a container without a view leaves nothing on loan.
    if (!view) throw std::logic_error("[Pooling] container " + container.Name() + " doesnt have viewrefence");
    auto& pools = Core::SingleOf<Systems::PoolingSystem>(WorldOr(world));
    Actor& actor = *pools.TakeView(*view, position, rotation, parent).Object->Get<Actor>();
    // Init keeps a live entity, so without this step the container would be filled on top of the
    // previous user's components.
    actor.Dispose();   // ends the entity of the previous user
    actor.InitActorWithoutEntity(world);
    container.Init(*actor.Entity());
    return actor;
}

// The catch takes exceptions of any type and passes on the original one. After a throw the caller
// must not use the actor again, since its object has been given up.
void InitOrDestroy(Actor& actor) {
    try {
        actor.Init();
    } catch (...) {
        actor.VoskDestroy();
        throw;
    }
}

// ---- as tasks -----------------------------------------------------------------------------------------

// NOLINTBEGIN(*-reference-coroutine-parameters): assets live as long as the engine, and the entity is read at once

Task<Actor*> GetActor(const ViewReferenceComponent& viewReferenceComponent, glm::vec3 position, glm::quat rotation,
                      Handle<SceneObject> parent) {
    // The parent arrives as a handle, so one destroyed before the body runs reads as null and the
    // actor is made without a parent.
    co_return InstantiateActor(viewReferenceComponent, position, rotation, parent.get());
}

Task<Actor*> GetActor(const EntityContainer& container, Core::World* world, bool needLoadContainer, glm::vec3 position,
                      glm::quat rotation, Handle<SceneObject> parent) {
    // Without `needLoadContainer` the caller gets only the instantiated view: no entity is bound
    // here, and `world` is not used.
    if (needLoadContainer) co_return &MakeActor(container, world, position, rotation, parent.get());
    co_return InstantiateActor(NeededView(container), position, rotation, parent.get());
}

Task<Actor*> GetActorFromPool(const EntityContainer& container, Core::World* world, glm::vec3 position,
                              glm::quat rotation, Handle<SceneObject> parent) {
    co_return &MakePooledActor(container, world, position, rotation, parent.get());
}

Task<Actor*> GetActor(const Core::Entity& entity) {
    const auto* const id = entity.GetComponent<Components::ActorContainerID>();
    if (!id) throw std::logic_error("no actor can be made, because we dont have actor container id " + entity.ID);
    // MakeActor gets nothing but the container, so the new actor is bound in the default world and
    // stands at the origin, wherever the given entity lives.
    co_return &MakeActor(*co_await engine::Assets::Current().LoadLater<EntityContainer>(id->ID));
}

// NOLINTEND(*-reference-coroutine-parameters)

}   // namespace VOSKFramework::Runhost
