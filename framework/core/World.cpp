/*
 * Runs a world: it hands out entities from numbered slots, finds singles, filters and request
 * providers, and settles at the end of a frame what happened during it. Changes, dirty entities
 * and removed objects gather in lists while the frame runs, and `EndFrame` works through them in a
 * fixed order. An ended entity keeps its slot until a later frame, so that listeners can still
 * read it. `Dispose` ends the entities but keeps the slots, while `Free` passes them to a pool
 * that all worlds share. `guidMutex` guards the slot list and the GUID cache during searches and
 * when slots are added or given up.
 */
#include "framework/core/World.h"

#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/FastEntity.h"
#include "framework/core/Injected.h"
#include "framework/core/async/Jobs.h"
#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/systems/AwaitersUpdateSystem.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "framework/core/systems/WaitingCommandsSystems.h"

#include <algorithm>
#include <cassert>
#include <stdexcept>
#include <string>

namespace VOSKFramework::Core {

namespace detail {

namespace {
std::vector<std::string_view>& MessageNames() {
    // Built on the first call, so that static initialisers can use it in whatever order they run.
    static std::vector<std::string_view> names;
    return names;
}
}   // namespace

// Numbers are dense and start at 0: the first name gets 0, the second 1. They index `listeners`,
// which a world sizes once in its constructor, so a message must have its number before the world
// is made.
int NextMessageNumber(std::string_view name) {
    MessageNames().push_back(name);
    return MessageCount() - 1;
}
int MessageCount() { return static_cast<int>(MessageNames().size()); }
std::string_view MessageName(int number) { return MessageNames()[static_cast<std::size_t>(number)]; }

void ListenToWorld(int command, BaseSystem& system, void* reactor) {
    system.Owner->World->listeners[static_cast<std::size_t>(command)].Add(command, &system, reactor);
}

// A message may be a command or a request, so both lists are searched. The providers of all
// requests share one list, hence the extra test of the number there.
void StopListeningToWorld(int message, BaseSystem& system) {
    World& world = *system.Owner->World;
    world.listeners[static_cast<std::size_t>(message)].RemoveAll(
        [&](const Listener& listener) { return listener.system == &system; });
    std::erase_if(world.requestProviders,
                  [&](const Listener& provider) { return provider.message == message && provider.system == &system; });
}

}   // namespace detail

namespace {

// The entities that no world uses. None is ever freed, since a link may still test whether its entity lives.
struct SpareEntities {
    std::mutex mutex;
    std::vector<Entity*> entities;
};
SpareEntities& Spares() {
    static auto& spares = *new SpareEntities;   // outlives the static links
    return spares;
}

// Systems of the layers above: a program may do without them.
void AddListedSystems(Entity& entity, std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names)
        if (auto system = TypesMap::GetSystemFromFactory(foundation::HashOfName(name))) entity.AddVoskSystem(system);
}

}   // namespace

World::World(int index)
    : index(index),
      providers(std::make_unique<ComponentProvider[]>(listedComponents.size() + 1)),
      listeners(std::make_unique<detail::Listeners[]>(static_cast<std::size_t>(detail::MessageCount()))) {
    // Must come after `providers` is made, because each slot stores a pointer to that array.
    AddSlots(StartEntitiesCount);
}

void World::Init() {
    if (isInited) return;
    Entity& service = Entity::Get(*this, "WorldService");
    service.AddComponent<Components::CachedEntitiesGlobalHolderComponent>();
    service.AddVoskSystem(new Systems::WaitingCommandsSystems);
    service.AddVoskSystem(new Systems::AwaitersUpdateSystem);
    service.AddVoskSystem(new Systems::DestroyEntityWorldSystem);
    service.AddVoskSystem(new Systems::RemoveComponentWorldSystem);
    AddListedSystems(service, {"PoolingSystem", "AssetService"});
    service.Init();

    Entity& strategies = GetEntityFromPool("Strategies Controller");
    AddListedSystems(strategies, {"StrategiesMainServiceSystem", "StateUpdateSystem"});
    strategies.Init();

    // Walked by index, since an added entity can make the vector move its elements. The size is
    // read anew each time, so late entries are initialised in the same loop.
    for (std::size_t i = 0; i < waitingForInit.size(); ++i) {   // a hook may add others
        Entity& entity = *waitingForInit[i];
        foundation::Log::Guard(entity.NameInLog(), [&] { entity.Init(); });
    }
    waitingForInit.clear();
    isInited = true;
}

Core::FastWorld& World::FastWorld() {
    if (!fastWorld) fastWorld = std::make_unique<Core::FastWorld>(*this);
    return *fastWorld;
}

void World::AddToInit(Entity& entity) { waitingForInit.push_back(&entity); }

void World::EndFrame() {
    GlobalUpdateSystem.PreFinishUpdate();
    // The count is taken once: if three commands are queued and the first queues a fourth, three
    // run now and the fourth waits for the next frame. This keeps a command that queues itself
    // again from holding up the frame.
    for (int left = QueuedCommands.Count(); left > 0; --left)
        foundation::Log::Guard("a queued command", *QueuedCommands.TryTake());
    // Runs after the queued commands, so the changes they make are settled in this frame. Removed
    // objects are destroyed further down, when listeners and end-of-frame hooks have had their
    // chance to read them.
    SettleChanges();
    GlobalUpdateSystem.FinishUpdate.InvokeGuarded("the frame's end");
    DestroyRemoved();
    EntityManager::FreeRemovedWorlds();
}

void World::Dispose() {
    if (!isAlive) return;
    DisposeEntities();
    GlobalUpdateSystem.Dispose();
    singleSystems.clear();
    lastFrame = foundation::Clock::Frame();
    // Set last: while the dispose hooks run, the world still counts as alive.
    isAlive = false;
}

void World::DisposeEntities(bool alsoQuitTag) {
    const auto dispose = [](Entity& entity) {
        if (entity.IsAlive) foundation::Log::Guard(entity.NameInLog(), [&] { entity.Dispose(); });
    };
    // Dispose hooks look for the quit tag, so its entity ends last, whichever slot it got.
    Entity* const quit = GetEntityBySingleComponent<Components::OnApplicationQuitTagComponent>();
    // Hooks may add slots and so move the vector, hence the index. An entity that a hook puts into
    // a slot already passed isn't reached by this loop.
    for (std::size_t i = 0; i < Entities.size(); ++i)
        if (Entities[i] != quit) dispose(*Entities[i]);
    if (quit && alsoQuitTag) dispose(*quit);
}

// Leaves the world empty, once nothing of it can be running any more. Whoever still holds it finds nobody there.
void World::Free() {
    // Does nothing if the world was disposed earlier, so the steps below repeat part of its work
    // for what has come since.
    Dispose();
    DisposeEntities();   // what its last hooks and late scene objects have made
    GlobalUpdateSystem.Dispose();
    GlobalUpdateSystem.ExecuteInUpdate().Close();
    QueuedCommands.Close();
    singleSystems.clear();
    DestroyRemoved();
    if (fastWorld) fastWorld->Free();

    const auto free = []<class... T>(T&... lists) { ((lists = T()), ...); };   // unlike clear(), the memory too
    free(removedComponents, removedSystems, singleSystems, requestProviders, entityListeners, filters, changes,
         dirtyEntities, waitingForInit, freeSlots, slotsFreeNextFrame, missingSingles);
    // The bound is inclusive because the constructor made one provider more than there are listed
    // components.
    for (std::size_t i = 0; i <= listedComponents.size(); ++i) free(providers[i]);
    for (std::size_t i = 0; std::cmp_less(i, detail::MessageCount()); ++i) free(listeners[i]);

    // Both mutexes are taken in one step, as in `AddSlots`, so two threads can't each hold one and
    // wait for the other.
    const std::scoped_lock lock(guidMutex, Spares().mutex);
    for (Entity* const entity : Entities) {
        entity->isDirty = false;
        // `TryGetEntityByID` refuses an empty GUID, so a spare entity can't be found by its former
        // one.
        entity->SetGuid({});
        Spares().entities.push_back(entity);
    }
    free(Entities, entitiesByGuid);
}

// ---- the pool of entities ---------------------------------------------------------------------------

void World::AddSlots(std::size_t count) {
    const std::scoped_lock lock(guidMutex, Spares().mutex);
    auto& spares = Spares().entities;
    // A shortage makes a whole block, not just the difference: with 3 spares and a count of 8, 8
    // are made, the last 8 of the 11 are taken and 3 stay. The block is never deleted, as its
    // entities move between worlds one by one.
    if (spares.size() < count) {
        auto* const made = new Entity[count];
        for (std::size_t i = 0; i < count; ++i) spares.push_back(&made[i]);
    }
    const auto first = spares.end() - static_cast<std::ptrdiff_t>(count);
    for (auto spare = first; spare != spares.end(); ++spare) {
        Entity& entity = **spare;
        entity.World = this;
        entity.providers = providers.get();
        // Read before the push, so `Index` equals the position in `Entities`. Migration keeps this
        // true by swapping both.
        entity.Index = static_cast<int>(Entities.size());
        entity.ID = "Empty";
        Entities.push_back(&entity);
        // Slot 0 never enters the free list here, so the pool doesn't hand it out.
        if (entity.Index > 0) freeSlots.push_back(entity.Index);
    }
    spares.erase(first, spares.end());
}

Entity& World::GetEntityFromPool(std::string_view id) {
    assert(IsMainThread() && "entities belong to the main thread");
    // Adds as many slots as there are, so their number at least doubles: a world with 500 used
    // slots grows by 500 or by `StartEntitiesCount`, whichever is more.
    if (freeSlots.empty()) AddSlots(std::max<std::size_t>(Entities.size(), StartEntitiesCount));
    Entity& entity = *Entities[static_cast<std::size_t>(freeSlots.back())];
    freeSlots.pop_back();
    entity.ID = id;
    entity.IsInited = entity.IsPaused = false;
    Entity::Publish(entity.IsDisposed, false);
    Entity::Publish(entity.IsAlive, true);
    // Tells this life of the slot from earlier ones. With the new GUID, a cache entry under the
    // former GUID no longer matches and is dropped when it is next looked up.
    ++entity.Generation;
    entity.GenerateGuid();
    return entity;
}

// ---- changes, settled at the end of the frame ----------------------------------------------------------

void World::AddEntityListener(IReactEntity& listener, bool add) {
    if (add)
        entityListeners.Add(&listener);
    else
        entityListeners.RemoveFirst([&](const IReactEntity* other) { return other == &listener; });
}

void World::SettleChanges() {
    // A slot rests for a frame: if its entity ends in frame 5, the loop below notes it at the end
    // of that frame, and this line frees it at the end of frame 6. It stands before the early
    // return, so slots come free in quiet frames too.
    for (const int slot : slotsFreeNextFrame) freeSlots.push_back(slot);
    slotsFreeNextFrame.clear();
    if (changes.empty() && dirtyEntities.empty()) return;

    const std::size_t end = changes.size();   // what listeners change from here on belongs to the next frame
    for (std::size_t i = 0; i < end; ++i)
        entityListeners.ForEach([&](IReactEntity* listener) {
            // Copied anew for each listener: a listener may add changes, which can move the
            // vector, or migrate the entity, which empties the entry for those that follow.
            const Change change = changes[i];
            if (!change.entity) return;
            try {
                listener->EntityReact(*change.entity, change.isAdded);
            } catch (...) {
                foundation::Log::CurrentException(change.entity->NameInLog());
            }
        });
    // After the listeners, so that entities they have made dirty reach the filters in this frame.
    for (const auto& filter : filters) filter->UpdateFilter(dirtyEntities);
    // The flag and the list are reset together, as the flag says that the entity is in the list.
    for (Entity* const entity : dirtyEntities) entity->isDirty = false;
    dirtyEntities.clear();
    // Entries emptied by a migration are passed over: `Forget` has already noted the slot that
    // came free.
    for (std::size_t i = 0; i < end; ++i)
        if (changes[i].entity && !changes[i].isAdded) slotsFreeNextFrame.push_back(changes[i].entity->Index);
    changes.erase(changes.begin(), changes.begin() + static_cast<std::ptrdiff_t>(end));
}

// A destructor may remove further objects, so both lists can grow during the loops.
void World::DestroyRemoved() {
    // Systems go before components because their fields hold references: once these are cleared,
    // the second loop can drop what may be the last reference to a component.
    for (std::size_t i = 0; i < removedSystems.size(); ++i) {
        // Moved out of the list first, so the reference stays valid if the vector grows while the
        // system is destroyed.
        const foundation::Ref<BaseSystem> system = std::move(removedSystems[i]);
        if (!system->IsBound()) system->ClearFields();   // it may have been added to another entity
    }
    removedSystems.clear();
    for (std::size_t i = 0; i < removedComponents.size(); ++i) removedComponents[i] = nullptr;
    removedComponents.clear();
}

// ---- singles ------------------------------------------------------------------------------------------

BaseComponent* World::SingleComponent(const ComponentMaskAndIndex& type) const {
    BaseComponent* const component = Registered(type);
    return Core::IsAlive(component) ? component : nullptr;
}

// Unlike `SingleComponent`, this doesn't test whether the component is alive, so the caller must
// check the entity. An unknown type gives null.
Entity* World::GetEntityBySingleComponent(std::int32_t typeHash) const {
    const auto* const type = TypesMap::GetComponentInfo(typeHash);
    const BaseComponent* const component = type ? Registered(*type) : nullptr;
    return component ? component->Owner : nullptr;
}

void World::AddSingleWorldComponent(BaseComponent& component) {
    // A reference to the provider's pointer, so the assignment at the end registers the component.
    // The first one wins, and a later one of the same type is logged and left unregistered.
    BaseComponent*& registered = Provider(*component.info).WorldSingle;
    if (registered && registered != &component) {
        VOSKDebug::LogError("We alrdy have this key|component at singles " +
                            std::to_string(component.GetTypeHashCode()));
        VOSKDebug::LogError("We add duplicate to singles from entity: " + component.Owner->ID +
                            " container: " + std::string(component.Owner->ContainerID()));
        // Either of the two containers may be the wrong one, and the errors name neither the type nor the first.
        VOSKDebug::LogWarning("a world has only one " + std::string(component.info->Name) + ": it keeps that of " +
                              registered->Owner->ID + " container: " + std::string(registered->Owner->ContainerID()));
        return;
    }
    registered = &component;
}

BaseSystem* World::SingleSystem(std::int32_t typeHash, bool (*isOfType)(const BaseSystem&, std::int32_t)) {
    foundation::Ref<BaseSystem>& known = singleSystems[typeHash];
    // The remembered system may have been taken off, have lost its entity or have moved to another
    // world since, so it is checked on each call.
    if (known && !known->IsDisposed && Core::IsAlive(known->Owner) && known->Owner->World == this &&
        isOfType(*known, typeHash))   // types of two namespaces may share a name
        return known.get();
    known = nullptr;
    // Takes the first match among living entities in slot order. A miss isn't remembered: the next
    // call searches all of them again, and so finds a system that was added in between.
    for (const Entity* const entity : Entities) {
        if (!entity->IsAlive) continue;
        entity->ForEachSystem([&](BaseSystem& system) {
            if (!known && isOfType(system, typeHash)) known = &system;
        });
        if (known) break;
    }
    return known.get();
}

void World::ReportMissingSingle(const SystemInfo& system, const ListedType& type) {
    // `second` is true only for a new pair, so each pair of system and type is logged once,
    // however many entities repeat it.
    if (missingSingles.emplace(system.TypeHashCode, type.TypeHashCode).second)
        VOSKDebug::LogError(std::string(system.Name) + " finds no " + std::string(type.Name) +
                            " in its world: it must be there before the system is bound");
}

// ---- queries ------------------------------------------------------------------------------------------

Entity* World::TryGetEntityByID(const foundation::Guid& searched) {
    if (searched.IsEmpty()) return nullptr;   // the GUID of unused slots
    const std::scoped_lock lock(guidMutex);
    if (const auto cached = entitiesByGuid.find(searched); cached != entitiesByGuid.end()) {
        Entity* const entity = cached->second;
        // A hit counts only while the entity still lives under this GUID, since its slot may have
        // been given out again. Otherwise the entry goes and the full search follows.
        if (entity->GUID.EqualsShared(searched) && entity->IsPublishedAlive()) return entity;
        entitiesByGuid.erase(cached);
    }
    // An entity that was rebuilt from its record shares the GUID with its old slot, so the living one comes first.
    Entity* const living =
        GetEntity([&](Entity& entity) { return entity.GUID.EqualsShared(searched) && entity.IsPublishedAlive(); });
    // Falls back to an ended entity that still has the GUID, so callers must test whether the
    // result is alive. It isn't cached.
    if (!living) return GetEntity([&](Entity& entity) { return entity.GUID.EqualsShared(searched); });
    // Keeps the cache no larger than the number of slots: with 64 slots and 64 entries, the next
    // new GUID empties it first.
    if (entitiesByGuid.size() == Entities.size()) entitiesByGuid.clear();   // some have ended
    entitiesByGuid.emplace(searched, living);
    return living;
}

EntitiesFilter& World::GetFilter(const Filter& include, const Filter& exclude) {
    const auto includeMask = EntitiesFilter::MaskOf(include), excludeMask = EntitiesFilter::MaskOf(exclude);
    // Equal masks share one filter. The list holds pointers, so a returned reference stays valid
    // when more filters are added, until `Free` drops them.
    for (const auto& filter : filters)
        if (filter->include == includeMask && filter->exclude == excludeMask) return *filter;
    return *filters.emplace_back(new EntitiesFilter(*this, includeMask, excludeMask));
}

void* World::RequestProvider(int message, std::string_view answer, std::string_view question) const {
    // The first match is the sole one, because `ProvideToWorld` refuses a second provider for the
    // same request.
    for (const auto& provider : requestProviders)
        if (provider.message == message) return provider.reactor;
    throw std::logic_error("no system of this world answers a request for " + std::string(answer) +
                           (question.empty() ? "" : " with " + std::string(question)));
}

void detail::ProvideToWorld(int request, BaseSystem& system, void* provider, std::string_view answer,
                            std::string_view question) {
    auto& providers = system.Owner->World->requestProviders;
    // The test comes before the push, so a refused system leaves the list unchanged. A provider
    // can be replaced once `StopListeningToWorld` has removed the former one.
    if (std::ranges::find(providers, request, &Listener::message) != providers.end())
        throw std::logic_error("processor alrdy setted " + std::string(answer) +
                               (question.empty() ? "" : " " + std::string(question)));
    providers.push_back({request, &system, provider});
}

}   // namespace VOSKFramework::Core
