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

}   // namespace

Core::Entity& GetEntity(const EntityContainer& container, Core::World* world, bool needInit) {
    Core::Entity& entity = Core::Entity::Get(WorldOr(world), container.Name());
    if (needInit) container.Init(entity);
    entity.GetOrAddComponent<Components::ActorContainerID>().ID = container.Name();
    return entity;
}

bool FillEntitiesList(const std::vector<engine::AssetRef<EntityContainer>>& containers,
                      std::vector<Core::Entity*>& entities, const Core::Entity& owner, Core::World* world) {
    if (!entities.empty()) return false;
    for (const auto& container : containers) {
        if (container)
            entities.push_back(&GetEntity(*container, world));
        else
            Core::VOSKDebug::LogWarning("пустой контейнер у " + owner.ID);
    }
    return true;
}

Task<Actor*> GetActor(const ViewReferenceComponent& viewReferenceComponent, glm::vec3 position, glm::quat rotation,
                      Handle<SceneObject> parent) {
    const auto view = Core::SingleOf<Systems::AssetService>().GetContainer(*viewReferenceComponent.ViewReference);
    return view->Instantiate(position, rotation, parent.get()).Get<Actor>();
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
Task<Actor*> GetActor(const EntityContainer& container, Core::World* world, bool needLoadContainer, glm::vec3 position,
                      glm::quat rotation, Handle<SceneObject> parent) {
    const auto* const view = container.GetComponent<ViewReferenceComponent>();
    if (!view) throw std::logic_error("actor " + container.Name() + " does not have any view ");
    Actor* const actor = co_await GetActor(*view, position, rotation, parent);
    if (needLoadContainer) {
        actor->InitActorWithoutEntity(world);
        container.Init(*actor->Entity());
    }
    co_return actor;
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
Task<Actor*> GetActorFromPool(const EntityContainer& container, Core::World* world, glm::vec3 position,
                              glm::quat rotation, Handle<SceneObject> parent) {
    const engine::Prefab* const view = ViewOf(container);
    if (!view) throw std::logic_error("[Pooling] container " + container.Name() + " doesnt have viewrefence");
    auto& pools = Core::SingleOf<Systems::PoolingSystem>(WorldOr(world));
    const PooledView loan = co_await pools.GetViewFromPool(*view, position, rotation, parent.get());
    Actor* const actor = loan.Object->Get<Actor>();
    actor->Dispose();   // ends the entity of the previous user
    actor->InitActorWithoutEntity(world);
    container.Init(*actor->Entity());
    co_return actor;
}

void InitOrDestroy(Actor& actor) {
    try {
        actor.Init();
    } catch (...) {
        actor.VoskDestroy();
        throw;
    }
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): the entity is read before the first wait
Task<Actor*> GetActor(const Core::Entity& entity) {
    const auto* const id = entity.GetComponent<Components::ActorContainerID>();
    if (!id) throw std::logic_error("no actor can be made, because we dont have actor container id " + entity.ID);
    co_return co_await GetActor(*co_await engine::Assets::Current().LoadLater<EntityContainer>(id->ID));
}

}   // namespace VOSKFramework::Runhost
