// What designer data says of one component, system, predicate or action: its type, and the values that differ from the
// type's defaults.
//
//     "EnemyTagComponent"
//     {"type": "HealthComponent", "values": {"baseValue": 30}}
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/NotNull.h"
#include "foundation/Registry.h"
#include "foundation/Task.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <memory>
#include <vector>

namespace VOSKFramework::Runhost {

class EntityContainer;

// A component as designers set it. Entities get copies.
class ComponentBluePrint {
public:
    ComponentBluePrint() = default;
    explicit ComponentBluePrint(const Core::ComponentMaskAndIndex& type);   // with the defaults of the type

    const Core::ComponentMaskAndIndex& Type() const { return *type; }
    const Core::BaseComponent& GetVOSKComponent() const { return *component; }
    foundation::Ref<Core::BaseComponent> GetComponentInstance() const;

    // Adds a copy, replacing the entity's component of this type. A poolable component is kept and overwritten instead.
    void AddTo(Core::Entity& entity) const;

private:
    friend struct foundation::ValueCodec<ComponentBluePrint>;

    const Core::ComponentMaskAndIndex* type = nullptr;
    foundation::Ref<Core::BaseComponent> component;
    bool isPoolable = false;
};

// A system as designers set it. Most types have no values.
class SystemBaseBluePrint {
public:
    SystemBaseBluePrint() = default;
    explicit SystemBaseBluePrint(const Core::SystemInfo& type);

    const Core::SystemInfo& Type() const { return *type; }
    bool NeedsActor() const { return needsActor; }
    foundation::Ref<Core::BaseSystem> GetSystemInstance() const;

private:
    friend struct foundation::ValueCodec<SystemBaseBluePrint>;

    const Core::SystemInfo* type = nullptr;
    foundation::Ref<Core::BaseSystem> system;
    bool needsActor = false;
};

// The blueprint of one type: Scripts/VOSKGenerated/BluePrints.h has their names.
template <class T> class ComponentBluePrintContainer : public ComponentBluePrint {
public:
    ComponentBluePrintContainer() : ComponentBluePrint(Core::TypesMap::GetComponentInfo<T>()) {}
};
template <class T> class SystemBluePrint : public SystemBaseBluePrint {
public:
    SystemBluePrint() : SystemBaseBluePrint(Core::TypesMap::GetSystemInfo<T>()) {}
};

// A blueprint of each listed type, in list order, for designers' tools to choose from.
struct BluePrintsProvider {
    BluePrintsProvider();
    std::vector<ComponentBluePrint> Components;
    std::vector<SystemBaseBluePrint> Systems;
};

// A predicate or action read from data. All entities share the object, so it must keep no per-entity state.
template <class Family> class BluePrint {
public:
    Family* get() const { return object.get(); }
    Family* operator->() const { return foundation::NotNull(object.get()); }
    Family& operator*() const { return *operator->(); }
    explicit operator bool() const { return object != nullptr; }

private:
    friend struct foundation::ValueCodec<BluePrint>;

    std::shared_ptr<Family> object;
};

// ---- conditions and effects for designers -------------------------------------------------------
//
//     class IsFalsePredicate final : public PredicateOf<IsFalsePredicate> {
//     public:
//         static foundation::FieldTable Fields();
//         bool IsReady(Entity* target, Entity* owner) const override;
//     };

class IPredicate {
public:
    virtual ~IPredicate() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual void Init() {}   // once its values have been read; there may be no world yet
    virtual bool IsReady(Core::Entity* target, Core::Entity* owner) const = 0;   // either may be missing
};
template <class Self> using PredicateOf = foundation::Listed<Self, IPredicate>;
using PredicateBluePrint = BluePrint<IPredicate>;
// Stops at the first predicate that is not ready. An empty list is ready.
bool AreAllReady(const std::vector<PredicateBluePrint>& predicates, Core::Entity* target, Core::Entity* owner);

// A condition on a container, for which no entity has to be made.
class IPredicateEntityContainer {
public:
    virtual ~IPredicateEntityContainer() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual bool IsReady(const EntityContainer& target, Core::Entity* owner = nullptr) const = 0;
};
template <class Self> using ContainerPredicateOf = foundation::Listed<Self, IPredicateEntityContainer>;
using PredicateContainerBluePrint = BluePrint<IPredicateEntityContainer>;

class IAction {
public:
    virtual ~IAction() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual void Action(Core::Entity& entity) const = 0;
};
template <class Self> using ActionOf = foundation::Listed<Self, IAction>;
using ActionBluePrint = BluePrint<IAction>;

class IAsyncAction {
public:
    virtual ~IAsyncAction() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual foundation::Task<> ActionAsync(Core::AliveEntity to, Core::AliveEntity from) const = 0;
};
template <class Self> using AsyncActionOf = foundation::Listed<Self, IAsyncAction>;
using AsyncActionBluePrint = BluePrint<IAsyncAction>;

// Parses one {"type", "values"} entry.
class TypedEntry {
public:
    TypedEntry(const foundation::Json& json, const foundation::Where& where);
    const std::string& Type() const { return type; }
    template <class Record> const Record& Known(const Record* record, std::string_view kind) const {
        if (!record) FailUnknown(kind);
        return *record;
    }
    void Fill(void* object, foundation::FieldTable fields) const;

private:
    [[noreturn]] void FailUnknown(std::string_view kind) const;

    const foundation::Where& where;
    const foundation::Json* values = nullptr;
    std::string type;
};

// An entry while it is being written.
struct TypedObject {
    const foundation::TypeRecord* type;   // null for an empty entry
    void* base;
};

}   // namespace VOSKFramework::Runhost

template <> struct foundation::ValueCodec<VOSKFramework::Runhost::ComponentBluePrint> {
    using BluePrint = VOSKFramework::Runhost::ComponentBluePrint;
    static void Read(const Json& json, BluePrint& value, const Where& where);
    static Json Write(const BluePrint& value);
};

template <> struct foundation::ValueCodec<VOSKFramework::Runhost::SystemBaseBluePrint> {
    using BluePrint = VOSKFramework::Runhost::SystemBaseBluePrint;
    static void Read(const Json& json, BluePrint& value, const Where& where);
    static Json Write(const BluePrint& value);
};

template <> struct foundation::ValueCodec<VOSKFramework::Runhost::TypedObject> {
    static Json Write(const VOSKFramework::Runhost::TypedObject& value);
};

template <class Family> struct foundation::ValueCodec<VOSKFramework::Runhost::BluePrint<Family>> {
    using BluePrint = VOSKFramework::Runhost::BluePrint<Family>;
    static void Read(const Json& json, BluePrint& value, const Where& where) {
        const VOSKFramework::Runhost::TypedEntry entry(json, where);
        const TypeRecord& type = entry.Known(Registry<Family>::Find(entry.Type()), TypeName<Family>());
        value.object.reset(static_cast<Family*>(type.create()));
        entry.Fill(type.whole(value.object.get()), type.fields());
        if constexpr (requires { value->Init(); }) value->Init();
    }
    static VOSKFramework::Runhost::TypedObject Write(const BluePrint& value) {
        return {value ? &value->GetTypeRecord() : nullptr, value.get()};
    }
};
