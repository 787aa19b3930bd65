/*
 * Turns entries of designer data into blueprints, and blueprints into components and systems for
 * entities. A component or system blueprint holds one prototype object: reading creates it with
 * the defaults of its type and then fills in the listed values. An instance is a new object of
 * that type with the prototype's fields copied over it. Writing goes from the prototype's fields
 * back to JSON. A default-constructed blueprint has neither type nor prototype, so it must be read
 * or assigned before it is used.
 */
#include "framework/engine-binding/containers/BluePrints.h"

#include "engine/assets/Assets.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/containers/ICheckFields.h"

#include <algorithm>

namespace VOSKFramework::Runhost {

using foundation::Json;
using foundation::Where;

// A predicate that fails counts as not ready, so it costs only what it guards.
bool AreAllReady(const std::vector<PredicateBluePrint>& predicates, Core::Entity* target, Core::Entity* owner) {
    return std::ranges::all_of(predicates, [&](const auto& predicate) {
        try {
            return predicate->IsReady(target, owner);
        } catch (...) {
            // The log names the target, or the owner if there is no target; with neither, it gives
            // just the type of the predicate.
            const Core::Entity* const asked = target ? target : owner;
            foundation::Log::CurrentExceptionOnce((asked ? asked->NameInLog() + ": " : "") +
                                                  std::string(predicate->GetTypeRecord().name));
            return false;
        }
    });
}

// The entry keeps a reference to `where` and a pointer into `json`, so both must outlive it. The
// codecs below use it only within one Read.
TypedEntry::TypedEntry(const Json& json, const Where& where) : where(where) {
    if (json.is_string()) {
        type = json;
        return;
    }
    if (!json.is_object() || !json.contains("type")) where.Fail("must be the name of a type, or have a \"type\"");
    // A field other than these two is an error, so a misspelt "values" is reported instead of
    // silently leaving the defaults.
    for (const auto& [field, value] : json.items()) {
        if (field == "type")
            foundation::ReadValue(value, type, Where(where, field));
        else if (field == "values")
            values = &value;
        else
            where.Fail("has no field \"" + field + "\"");
    }
}

void TypedEntry::Fill(void* object, foundation::FieldTable fields) const {
    static const Json none = Json::object();
    // An entry that is only a name, such as "HealthSystem", is read as if its values were an empty
    // object.
    foundation::ReadFields(values ? *values : none, object, fields, Where(where, type));
}

void TypedEntry::FailUnknown(std::string_view kind) const {
    where.Fail("names \"" + type + "\", which is no " + std::string(kind));
}

namespace {

// Field tables address the most derived object, in which BaseComponent or BaseSystem need not come first.
void* MostDerived(const auto& part) { return const_cast<void*>(dynamic_cast<const void*>(&part)); }

}   // namespace

// Members are initialised in the order of their declaration, and isPoolable is found by a cast of
// the new component, so `component` must stay declared before it.
ComponentBluePrint::ComponentBluePrint(const Core::ComponentMaskAndIndex& type)
    : type(&type),
      component(type.Create()),
      isPoolable(dynamic_cast<const Core::IPoolableComponent*>(component.get()) != nullptr) {}

SystemBaseBluePrint::SystemBaseBluePrint(const Core::SystemInfo& type)
    : type(&type), system(type.Create()), needsActor(dynamic_cast<const IHaveActor*>(system.get()) != nullptr) {}

foundation::Ref<Core::BaseSystem> SystemBaseBluePrint::GetSystemInstance() const {
    const foundation::Ref<Core::BaseSystem> copy = type->Create();
    // Only what the field table lists is copied; other members keep the values that Create gave
    // them.
    foundation::CopyFields(MostDerived(*system), MostDerived(*copy), type->Fields());
    return copy;
}

BluePrintsProvider::BluePrintsProvider() {
    for (const auto* const type : Core::listedComponents) Components.emplace_back(*type);
    for (const auto* const type : Core::listedSystems) Systems.emplace_back(*type);
}

foundation::Ref<Core::BaseComponent> ComponentBluePrint::GetComponentInstance() const {
    const foundation::Ref<Core::BaseComponent> copy = type->Create();
    foundation::CopyFields(MostDerived(*component), MostDerived(*copy), type->Fields());
    return copy;
}

void ComponentBluePrint::AddTo(Core::Entity& entity) const {
    // Overwriting keeps the held object, so pointers to it stay valid, but members outside the
    // field table also keep their old state. For a type that is not poolable, the lookup is
    // skipped and a new instance is added.
    Core::BaseComponent* const held = isPoolable ? entity.GetComponent(type->TypeHashCode) : nullptr;
    if (held)
        foundation::CopyFields(MostDerived(*component), MostDerived(*held), type->Fields());
    else
        entity.AddComponent(*type, GetComponentInstance());
}

}   // namespace VOSKFramework::Runhost

namespace foundation {

namespace Core = VOSKFramework::Core;
namespace Runhost = VOSKFramework::Runhost;

void ValueCodec<Runhost::ComponentBluePrint>::Read(const Json& json, BluePrint& value, const Where& where) {
    const Runhost::TypedEntry entry(json, where);
    // Known fails if no component has this name, so the type and the prototype are set by the time
    // the next line uses them.
    value = BluePrint(entry.Known(Core::TypesMap::GetComponentInfo(HashOfName(entry.Type())), "component"));
    entry.Fill(Runhost::MostDerived(*value.component), value.type->Fields());
    // The check runs later, perhaps after this blueprint has been moved or dropped. `kept`
    // therefore holds the component that `checked` points into, and the place is saved as text
    // because `where` need not outlive this call.
    if (const auto* const checked = dynamic_cast<const Runhost::ICheckFields*>(value.component.get()))
        engine::Assets::Current().CheckLater(
            [checked, kept = value.component, place = Where(where, entry.Type()).Text()] {
                checked->CheckFields(Where(place));
            });
}

Json ValueCodec<Runhost::ComponentBluePrint>::Write(const BluePrint& value) {
    Json values = WriteFields(Runhost::MostDerived(value.GetVOSKComponent()), value.Type().Fields());
    return {{"type", value.Type().Name}, {"values", std::move(values)}};
}

void ValueCodec<Runhost::SystemBaseBluePrint>::Read(const Json& json, BluePrint& value, const Where& where) {
    const Runhost::TypedEntry entry(json, where);
    value = BluePrint(entry.Known(Core::TypesMap::GetSystemInfo(HashOfName(entry.Type())), "system"));
    entry.Fill(Runhost::MostDerived(*value.system), value.type->Fields());
}

Json ValueCodec<Runhost::SystemBaseBluePrint>::Write(const BluePrint& value) {
    Json values = WriteFields(Runhost::MostDerived(*value.system), value.Type().Fields());
    // A system without fields is written as its bare name, the short form that TypedEntry also
    // reads.
    if (values.empty()) return value.Type().Name;
    return {{"type", value.Type().Name}, {"values", std::move(values)}};
}

Json ValueCodec<Runhost::TypedObject>::Write(const Runhost::TypedObject& value) {
    if (!value.type) return {};
    // The object is held by a pointer to its family's base, so `whole` must turn that into the
    // address its field table expects.
    return {{"type", value.type->name}, {"values", WriteFields(value.type->whole(value.base), value.type->fields())}};
}

}   // namespace foundation
