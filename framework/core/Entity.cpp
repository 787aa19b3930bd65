#include "framework/core/Entity.h"

#include "framework/core/EntityManager.h"
#include "framework/core/RunhostPart.h"
#include "framework/core/Steps.h"
#include "framework/core/World.h"
#include "framework/core/collections/IntHashSet.h"
#include "framework/core/components/SharedComponents.h"

#include <algorithm>
#include <stdexcept>

namespace VOSKFramework::Core {

namespace {

// Counts the entities that start within one another's start. Containers that make themselves would nest without end.
// Once the limit is hit, every start fails until the outermost is over, or each level would go on to its next child.
class NestedStart {
public:
    explicit NestedStart(const Entity& entity) {
        isRunaway = depth > 0 && (isRunaway || depth == limit);
        if (isRunaway) Fail(entity);
        ++depth;
    }
    ~NestedStart() { --depth; }
    NestedStart(const NestedStart&) = delete;

private:
    [[noreturn]] static void Fail(const Entity& entity) {
        throw foundation::DataError("containers/" + std::string(entity.ContainerID()) +
                                    ".json can't start: a container makes itself, directly or through others");
    }

    static constexpr int limit = 32;
    static inline int depth = 0;
    static inline bool isRunaway = false;
};

}   // namespace

Entity& Entity::Get(std::string_view id) { return Get(EntityManager::Default(), id); }

Entity& Entity::Get(Core::World& world, std::string_view id) { return world.GetEntityFromPool(id); }

// ---- life -----------------------------------------------------------------------------------------

// All components come first, then every system is bound, and only then does any system begin. Whatever a hook adds
// meanwhile is initialised too. If a hook throws, the systems that have not begun are unbound again: they are not ready
// for commands. Once all have begun, a hook that throws costs only itself, and a system only that system.
Entity& Entity::Init() {
    if (IsInited || !IsAlive) return *this;
    const NestedStart nested(*this);
    if (!std::exchange(isAnnounced, true)) World->RegisterChange(*this, true);
    try {
        for (bool isAnyNew = true; isAnyNew;) {
            InitComponents();
            ForEachSystem([&](BaseSystem& system) {
                if (!system.IsBound()) Bind(system);
            });
            InitComponents();   // bindings add what the systems require
            ForEachSystem([&](BaseSystem& system) {
                if (system.stage == Stage::Bound) InitSystem(system);
            });
            isAnyNew = newComponents > 0;
            ForEachSystem([&](const BaseSystem& system) { isAnyNew |= system.stage < Stage::Begun; });
        }
    } catch (...) {
        ForEachSystem([&](BaseSystem& system) {
            if (system.stage == Stage::Bound) Unbind(system);
        });
        throw;
    }
    if (!IsAlive || IsInited) return *this;   // a hook has ended it, or has run Init to its end

    IsInited = true;
    World->RegisterDirtyEntity(*this);
    Steps start(*this);
    ForEachComponent([&](BaseComponent& component) {
        if (component.info->HasAfterInit) start.Run([&] { component.AfterInit(); });
    });
    ForEachSystem([&](BaseSystem& system) {
        // Added by a hook, it has started already, or has yet to begin.
        if (system.stage != Stage::Begun) return;
        start.Run([&] {
            system.Follow(Moment::AfterEntityInit);
            Register(system);
        });
        if (system.stage == Stage::Begun &&
            systems.RemoveFirst([&](const BaseSystem* other) { return other == &system; }))
            Withdraw(system);   // it threw
    });
    start.RethrowFirstError();
    return *this;
}

void Entity::InitComponents() {
    while (newComponents > 0)
        ForEachComponent([&](BaseComponent& component) {
            if (component.isInited) return;
            --newComponents;
            InitComponent(component);
        });
}

void Entity::InitComponent(BaseComponent& component) {
    component.isInited = true;
    if (component.info->HaveActor && IRunhostPart::Current)
        IRunhostPart::Current->HandOverActor(*component.info->HaveActor(component), *this, true);
    if (component.info->HasInit) component.Init();
    if (component.info->IsWorldSingle && component.isAttached) World->AddSingleWorldComponent(component);
}

void Entity::InitSystem(BaseSystem& system) {
    system.stage = Stage::Begun;
    try {
        system.InitSystem();
    } catch (...) {
        // It has not begun after all, unless it has left the entity meanwhile, or run the entity's Init to its end.
        if (system.Owner == this && system.stage == Stage::Begun) system.stage = Stage::Bound;
        throw;
    }
}

void Entity::Pause() {
    IsPaused = true;
    FollowAll(Moment::Pause);
}

void Entity::UnPause() {
    IsPaused = false;
    FollowAll(Moment::UnPause);
}

void Entity::FollowAll(Moment moment) {
    systems.CallEach([=](BaseSystem* system) { system->Follow(moment); });
}

void Entity::Dispose() {
    if (isEnding || !IsAlive) return;
    isEnding = true;
    Steps teardown(*this);
    RunBeforeDispose(teardown);
    Publish(IsDisposed, true);   // commands no longer reach its systems
    listeners.Clear();           // at once, which spares a search for each system
    World->RegisterDirtyEntity(*this);
    ReleaseAll(teardown);
    IsPaused = IsInited = isAnnounced = isEnding = false;
    Publish(IsAlive, false);
    World->RegisterChange(*this, false);
    teardown.RethrowFirstError();
}

void Entity::RunBeforeDispose(Steps& teardown) {
    ForEachSystem([&](BaseSystem& system) { teardown.Run([&] { system.BeforeDispose(); }); });
    ForEachComponent([&](BaseComponent& component) {
        if (component.info->HasBeforeDispose) teardown.Run([&] { component.BeforeDispose(); });
    });
}

void Entity::Clean() {
    if (IsInited) World->RegisterDirtyEntity(*this);
    Steps teardown(*this);
    ReleaseAll(teardown);
    teardown.RethrowFirstError();
}

void Entity::ReleaseAll(Steps& teardown) {
    while (!components.IsEmpty() || !systems.IsEmpty()) {   // a system's Dispose may still add components
        components.TakeAll([&](BaseComponent* component) { teardown.Run([&] { Release(*component); }); });
        systems.TakeAll([&](BaseSystem* system) { teardown.Run([&] { Release(*system); }); });
    }
}

void Entity::Inject(const std::vector<foundation::Ref<BaseComponent>>& addedComponents,
                    const std::vector<foundation::Ref<BaseSystem>>& addedSystems, bool isAdditive) {
    if (!isAdditive) {   // the former life ends as in Dispose, but the entity keeps its slot
        if (isEnding) return;
        isEnding = true;
        Steps teardown(*this);
        RunBeforeDispose(teardown);
        teardown.Run([&] { Clean(); });
        IsPaused = IsInited = isAnnounced = isEnding = false;
        teardown.RethrowFirstError();
    }
    for (const auto& component : addedComponents) AddComponent(component);
    for (const auto& system : addedSystems) AddVoskSystem(system);
    Init();
}

void Entity::VoskDestroy() {
    Steps teardown(*this);
    teardown.Run([&] { RunhostPart(); });
    teardown.Run([&] { Dispose(); });
    teardown.RethrowFirstError();
}

void Entity::RunhostPart() {
    if (IRunhostPart::Current) IRunhostPart::Current->RemoveView(*this);
}

std::string_view Entity::ContainerID() const {
    const auto* const container = GetComponent<Components::ActorContainerID>();
    return container ? std::string_view(container->ID) : "Container Empty";
}

std::string Entity::NameInLog() const {
    const auto* const container = GetComponent<Components::ActorContainerID>();
    return container && container->ID != ID ? ID + " (container " + container->ID + ")" : ID;
}

std::int32_t Entity::GetContainerIndex() const {
    const auto* const container = GetComponent<Components::ActorContainerID>();
    return container ? container->ContainerIndex() : 0;
}

// ---- components -----------------------------------------------------------------------------------

BaseComponent& Entity::Attach(const ComponentMaskAndIndex& type, foundation::Ref<BaseComponent> component) {
    if (!component) component = type.Create();
    BaseComponent& attached = *component;
    if (attached.isAttached && attached.Owner == this) return attached;
    if (attached.isAttached) ThrowStillAttached(type, *attached.Owner);
    if (const BaseComponent* const replaced = Held(type)) return Replace(*replaced, std::move(component));

    attached.info = &type;
    attached.Owner = this;
    if (!IsAlive) {   // the slot must stay empty for its next entity
        World->removedComponents.push_back(std::move(component));
        return attached;
    }
    static std::uint32_t lastSerialNumber = 0;
    attached.serialNumber = ++lastSerialNumber;
    attached.isAttached = true;
    attached.isInited = false;
    Provider(type).Set(Index, std::move(component));
    mask[static_cast<std::size_t>(type.Index)] = true;
    components.Add(&attached);
    if (!IsInited) {
        ++newComponents;
        return attached;
    }
    World->RegisterDirtyEntity(*this);
    InitComponent(attached);
    if (attached.isAttached) attached.AfterInit();
    return attached;
}

void Entity::ThrowStillAttached(const ListedType& type, const Entity& holder) const {
    throw std::logic_error("the " + std::string(type.Name) + " for " + ID + " is still on " + holder.ID);
}

BaseComponent& Entity::Replace(const BaseComponent& replaced, foundation::Ref<BaseComponent> replacement) {
    const ComponentMaskAndIndex& type = *replaced.info;
    Detach(type);
    ForEachSystem([&](BaseSystem& system) { system.ReplaceInFields(replaced, *replacement); });
    return Attach(type, std::move(replacement));   // checks again: a Dispose hook may have filled the place
}

void Entity::Detach(const ComponentMaskAndIndex& type) {
    BaseComponent* const component = Held(type);
    if (!component) return;
    components.RemoveFirst([&](const BaseComponent* other) { return other == component; });
    if (IsInited) World->RegisterDirtyEntity(*this);
    Release(*component);
}

// The component is off the entity's list already. It may be removing itself, so it is kept until the frame ends.
void Entity::Release(BaseComponent& component) {
    const ComponentMaskAndIndex& type = *component.info;
    ComponentProvider& provider = Provider(type);
    World->removedComponents.push_back(provider.Take(Index));
    mask[static_cast<std::size_t>(type.Index)] = false;
    component.isAttached = false;
    if (!component.isInited) --newComponents;
    if (provider.WorldSingle == &component) provider.WorldSingle = nullptr;
    if (type.HaveActor && IRunhostPart::Current)
        IRunhostPart::Current->HandOverActor(*type.HaveActor(component), *this, false);
    if (type.HasDispose) component.Dispose();
}

BaseComponent* Entity::GetComponent(std::int32_t typeHash) const {
    const auto* type = TypesMap::GetComponentInfo(typeHash);
    return type ? Held(*type) : nullptr;
}

BaseComponent& Entity::AddComponent(foundation::Ref<BaseComponent> component) {
    const ComponentMaskAndIndex& type = TypesMap::GetComponentInfo(*component);
    return Attach(type, std::move(component));
}

void Entity::RemoveComponent(std::int32_t typeHash) {
    if (const auto* type = TypesMap::GetComponentInfo(typeHash)) Detach(*type);
}

bool Entity::ContainsMask(const Filter& all) const {
    return std::ranges::all_of(all.Types(), [&](std::int32_t hash) { return ContainsMask(hash); });
}

bool Entity::ContainsAnyFromMask(const Filter& any) const {
    return std::ranges::any_of(any.Types(), [&](std::int32_t hash) { return ContainsMask(hash); });
}

bool Entity::ContainsMask(const IntHashSet& all) const {
    return std::ranges::all_of(all, [&](std::int32_t hash) { return ContainsMask(hash); });
}

bool Entity::ContainsAnyFromMask(const IntHashSet& any) const {
    return std::ranges::any_of(any, [&](std::int32_t hash) { return ContainsMask(hash); });
}

// ---- systems --------------------------------------------------------------------------------------

bool Entity::AddVoskSystem(foundation::Ref<BaseSystem> added) {
    if (!Core::IsAlive(this)) return false;
    BaseSystem& system = *added;
    if (system.self && system.Owner == this) return false;
    if (system.self) ThrowStillAttached(system.GetInfo(), *system.Owner);
    system.Owner = this;
    bool isNew = true;
    ForEachSystem(
        [&](const BaseSystem& other) { isNew = isNew && other.GetTypeHashCode() != system.GetTypeHashCode(); });
    if (!isNew) return false;

    system.self = std::move(added);
    system.IsDisposed = false;
    if (!IsInited) {
        systems.Add(&system);
        return true;
    }
    try {
        StartOnLiveEntity(system);
    } catch (...) {
        Withdraw(system);
        throw;
    }
    if (!IsInited) {   // one of its hooks ended the entity, or replaced all that it held and failed
        Release(system);
        return false;
    }
    systems.Add(&system);   // last, so that GetSystem never returns a system that is still starting
    return true;
}

// Any of these steps may end the entity.
void Entity::StartOnLiveEntity(BaseSystem& system) {
    Bind(system);
    if (IsAlive) system.InitSystem();
    if (IsAlive) Register(system);
    if (IsAlive) system.Follow(Moment::AfterEntityInit);
}

bool Entity::RemoveVoskSystem(BaseSystem& system) {
    if (!systems.RemoveFirst([&](const BaseSystem* other) { return other == &system; })) return false;
    Release(system);
    return true;
}

void Entity::Release(BaseSystem& system) {
    try {
        if (!std::exchange(system.IsDisposed, true)) system.Dispose();
    } catch (...) {
        Withdraw(system);
        throw;
    }
    Withdraw(system);
}

// The system may be removing itself, so it and its injected fields are kept until the frame ends.
void Entity::Withdraw(BaseSystem& system) {
    World->removedSystems.push_back(std::move(system.self));
    if (system.IsBound()) Unbind(system);
}

void Entity::Bind(BaseSystem& system) {
    system.stage = Stage::Bound;
    ++boundSystems;
    try {
        system.Follow(Moment::Bind);
        system.FillFields();
    } catch (...) {
        Unbind(system);
        throw;
    }
}

// Does nothing for a system that a hook has meanwhile taken off, or has put on an entity that registered it.
void Entity::Register(BaseSystem& system) {
    system.Follow(Moment::Register);
    if (system.IsRegistrationDue()) system.stage = Stage::Running;
}

void Entity::Unbind(BaseSystem& system) {
    if (system.IsBound()) --boundSystems;
    system.stage = Stage::Unbound;
    system.Follow(Moment::Unbind);
    listeners.RemoveAll([&](const detail::Listener& listener) { return listener.system == &system; });
}

void detail::LogFaultOf(const Entity* owner) {
    foundation::Log::CurrentExceptionOnce(owner ? owner->NameInLog() : "an update");
}

void detail::ListenToOwner(int command, BaseSystem& system, void* reactor) {
    system.Owner->listeners.Add(command, &system, reactor);
}

}   // namespace VOSKFramework::Core
