/*
 * Binds a scene object to an entity and later takes the two apart. Binding starts from the
 * object's own hooks, if initActorMode names one, or from code that calls Init or InjectContainer.
 * A new entity comes from the world's pool through BindNewEntity, and LinkEntity points it back at
 * the actor and notes the pool's lease on the object. Dispose ends the entity but leaves the
 * object, while VoskDestroy also releases the object under the lease it had at the start.
 */
#include "framework/engine-binding/actors/Actor.h"

#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include <stdexcept>

namespace Runhost = VOSKFramework::Runhost;
using foundation::FieldTable;

template <> struct foundation::EnumNames<Runhost::InitActorMode> {
    using enum Runhost::InitActorMode;
    static constexpr std::pair<std::string_view, Runhost::InitActorMode> names[] = {
        {"Default", Default},
        {"InitOnStart", InitOnStart},
        {"TryToLoadOrInitOnStart", TryToLoadOrInitOnStart},
        {"InitOnAwake", InitOnAwake}};
};
template <> struct foundation::EnumNames<Runhost::GuidGenerationRule> {
    using enum Runhost::GuidGenerationRule;
    static constexpr std::pair<std::string_view, Runhost::GuidGenerationRule> names[] = {
        {"Default", Default}, {"PersistentUnique", PersistentUnique}};
};

namespace VOSKFramework::Runhost {

// worldIndex is bounded below by 0 because InitIfModeIs passes it straight to GetWorld.
FieldTable ActorInitModule::Fields() {
    return foundation::TableOf<&ActorInitModule::iD, &ActorInitModule::initActorMode, &ActorInitModule::guidRule,
                               &ActorInitModule::guid, foundation::AtLeast<&ActorInitModule::worldIndex, 0>>();
}

// Under Default each call makes and stores a new GUID, so two entities bound in turn get different
// ones. Under PersistentUnique a GUID is made only while the field is empty, and both entities get
// the same one.
foundation::Guid ActorInitModule::Guid() {
    if (guidRule == GuidGenerationRule::Default || guid.IsEmpty()) guid = foundation::Guid::New();
    return guid;
}

// The module's fields are listed beside actorContainer, which is why a scene file writes
// initActorMode directly among the actor's values.
FieldTable Actor::Fields() {
    return foundation::TableOf<&Actor::actorContainer, foundation::FieldsOfMember<&Actor::actorInitModule>>();
}

// Creation and start both come here, each with its own mode, so at most one of them binds the
// actor. In Default mode neither does, and the actor waits for a caller.
void Actor::InitIfModeIs(InitActorMode mode) {
    if (actorInitModule.initActorMode != mode) return;
    if (!Core::EntityManager::IsAlive()) throw std::logic_error("needs a GameController in its scene");
    InitWithContainer(Core::EntityManager::GetWorld(actorInitModule.worldIndex));
}

void Actor::OnCreated() { InitIfModeIs(InitActorMode::InitOnAwake); }
void Actor::OnStart() { InitIfModeIs(InitActorMode::InitOnStart); }
void Actor::OnDestroyed() { Dispose(); }

// ---- binding ----------------------------------------------------------------------------------------

void Actor::Init(Core::World* world, bool initEntity, bool initWithContainer) {
    // A live entity is kept and only linked again, which makes repeated calls harmless. MakeActor
    // depends on this: it binds without initialising and fills the entity, and a later Init()
    // finds that entity and goes on to InitEntity.
    if (!Core::IsAlive(Entity())) {
        BindNewEntity(world ? *world : Core::EntityManager::Default());
        Entity()->SetGuid(actorInitModule.Guid());
    } else {
        LinkEntity();
    }
    // Stops before the container, so an entity that is already initialised is not filled a second
    // time.
    if (Entity()->IsInited) return;
    if (initWithContainer) {
        if (actorContainer)
            actorContainer->Init(*Entity());
        else
            Core::VOSKDebug::LogWarning("we try to init with empty container " + Object().Name());
    }
    if (initEntity) InitEntity();
}

void Actor::BindNewEntity(Core::World& world) {
    // Only an empty ID is filled in, so one set in the scene or by an earlier binding stays.
    if (actorInitModule.ID().empty()) actorInitModule.SetID(Object().Name());
    entity = &world.GetEntityFromPool(Object().Name());
    LinkEntity();
}

// Runs on every Init, also for an entity that is already linked, hence GetOrAdd for both
// components.
void Actor::LinkEntity() {
    lease = PooledView::Of(Object()).Lease;
    Entity()->GetOrAddComponent<Components::ActorProviderComponent>().Actor = this;
    Entity()->GetOrAddComponent<Components::RunhostTransformComponent>();
}

// A lease of 0 means the object was not on loan when it was bound, so it never counts as lent to
// another. If it was bound under lease 3, the answer is false while the pool still reports 3 and
// true once it reports 4.
bool Actor::IsLentToAnother() const { return lease != 0 && lease != PooledView::Of(Object()).Lease; }

Core::Entity& Actor::InjectContainer(const EntityContainer& container, Core::World* world, bool isAdditive,
                                     const std::vector<foundation::Ref<Core::BaseComponent>>& additionalComponents) {
    // Without `isAdditive` the current entity ends first. With it the entity is kept, and a new
    // one is bound only if there is none. A new entity gets its GUID directly, so the module's
    // guidRule plays no part here.
    if (!isAdditive || !Entity()) {
        Dispose();
        BindNewEntity(world ? *world : Core::EntityManager::Default());
        Entity()->GenerateGuid();
    }
    container.Init(*Entity());
    for (const auto& component : additionalComponents) Entity()->AddComponent(component);
    return *Entity();
}

// The GUID is also stored in the module, so under PersistentUnique the actor's next entity gets it
// too.
void Actor::GenerateGuid() {
    NeededEntity().GenerateGuid();
    actorInitModule.guid = NeededEntity().GUID;
}

Core::Entity& Actor::NeededEntity() const {
    if (Core::Entity* const own = Entity()) return *own;
    throw std::logic_error(Object().NameInLog() + " has no entity, or no longer");
}

// ---- ending -----------------------------------------------------------------------------------------

void Actor::Dispose() {
    Core::Entity* const ending = Entity();
    if (ending) ending->Dispose();
    if (Entity() == ending) entity = {};   // a dispose hook may have bound a new entity
}

// The entity ends first, so a spawn from one of its dispose hooks cannot be given this object.
void Actor::VoskDestroy() {
    // Read before Dispose, because a dispose hook may release the object and the pool may lend it
    // again. Releasing the old loan then leaves the new user alone.
    const PooledView loan = PooledView::Of(Object());
    try {
        Dispose();
    } catch (...) {   // the entity has ended all the same, so nobody else would return the object
        Systems::PoolingSystem::ReleaseView(loan);
        throw;
    }
    Systems::PoolingSystem::ReleaseView(loan);
}

// Each world has the tag, and keeps it to its end: the default world ends before the others.
bool IsQuitting() { return Core::EntityManager::TryGetWorld<Components::OnApplicationQuitTagComponent>() != nullptr; }

}   // namespace VOSKFramework::Runhost
