/*
 * Turns objects and entities into JSON text and back. Text is nested: an object's record is a
 * string inside a JSONContainer, whose text is in turn a string in one of the entity's two lists.
 * Saving builds this from the inside out, and loading opens it one layer at a time, so a fault in
 * one element can be collected while the others load. Parse has to fill the lists before
 * DeserializeToEntity can apply them.
 */
#include "framework/core/serialization/JSONResolvers.h"

#include "foundation/SavedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/System.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/ResolversMap.h"

namespace VOSKFramework::Core {

using foundation::Counted;
using foundation::Json;
using foundation::Where;

std::string JSONResolverProvider::Write(Counted& object) const {
    // The hook runs first because it may change the members that are written next.
    BeforeSync(object);
    // The cast to void* yields the address of the complete object, which may differ from that of
    // its Counted base. The field table belongs to the complete class.
    return foundation::WriteSavedFields(dynamic_cast<void*>(&object), Fields).dump();
}

void JSONResolverProvider::Read(Counted* object, std::string_view data, std::string_view askedType) const {
    if (!object) return VOSKDebug::LogError("object is null");
    const Where where{std::string(Name)};
    // An object of another class, even a derived one, doesn't fit. The text is still parsed for
    // it, so malformed text throws before the mismatch is logged, and the null passed below keeps
    // the object untouched.
    const bool fits = typeid(*object) == *Class;
    foundation::ReadSavedFields(foundation::ParseJson(data, where), fits ? dynamic_cast<void*>(object) : nullptr,
                                Fields, where);
    if (!fits) return LogWrongCast(Name, askedType);
    AfterSync(*object);
    // The keys are checked last, against a record written anew from the object. A misspelt key is
    // thus reported after the object was filled and AfterSync has run.
    foundation::CheckSavedKeys(data, foundation::WriteSavedFields(dynamic_cast<void*>(object), Fields), where);
}

foundation::FieldTable JSONContainer::Fields() {
    using foundation::Saved;
    // TypeIndex has to stay the first key of an element's text, because SalvageElements searches
    // for it there.
    return foundation::TableOf<Saved<&JSONContainer::TypeIndex>, Saved<&JSONContainer::JSON>>();
}

JSONContainer JSONContainer::Parse(std::string_view text) {
    const Where where("an element");
    JSONContainer container;
    foundation::ReadSavedFields(foundation::ParseJson(text, where), &container, Fields(), where);
    return container;
}

std::string JSONContainer::Text() const { return foundation::WriteSavedFields(this, Fields()).dump(); }

namespace {

// An object whose container text comes back empty adds no element.
template <class T> void Append(std::vector<std::string>& elements, T& object) {
    std::string element = EntityManager::ResolversMap().GetJSONResolverContainer(object);
    if (!element.empty()) elements.push_back(std::move(element));
}

template <class T> foundation::Ref<T> Create(const JSONContainer& container) {
    const auto object = EntityManager::ResolversMap().GetDeserializedOBjectFromJSONContainer<T>(container);
    // Throwing here lets the caller's Try turn an unknown type into one fault, and spares callers
    // a null test.
    if (!object) Where("the type " + std::to_string(container.TypeIndex)).Fail("is unknown to this version");
    return object;
}

void LoadComponent(Entity& entity, const JSONContainer& container) {
    // A component that the entity already has is updated in place, so pointers to it stay good.
    // Otherwise a new one is filled before it is added.
    if (BaseComponent* const held = entity.GetComponent(container.TypeIndex))
        return EntityManager::ResolversMap().DeserializeJSONContainerToObject(held, container);
    const auto component = Create<BaseComponent>(container);
    // Another entity holds such a component and reads it from its own file: this one would be a second single.
    const bool isKeptElsewhere = dynamic_cast<ISaveToSeparateFileComponent*>(component.get()) &&
                                 entity.World->IsHaveSingleComponent(container.TypeIndex);
    if (!isKeptElsewhere) entity.AddComponent(component);
}

std::vector<std::string> TakeElements(const Json& json, const char* name, const Where& where) {
    std::vector<std::string> elements;
    const auto list = json.find(name);
    // An absent list counts as empty, but a value of another kind is an error.
    if (list == json.end()) return elements;
    if (!list->is_array()) Where(where, name).Fail("must be a list");
    for (const Json& element : *list)
        elements.push_back(element.is_string() ? element.get<std::string>() : element.dump());
    return elements;
}

// Finds the elements of a damaged text by their first characters, which stand nowhere else. So damage inside an element
// costs that element only.
std::vector<std::string> SalvageElements(std::string_view text) {
    // Elements are strings within the outer text, so their quotes carry one backslash. A record
    // nested deeper has more, as in {\\\"TypeIndex, and doesn't match.
    constexpr std::string_view start = R"({\"TypeIndex\":)";
    std::vector<std::string> elements;
    for (std::size_t at = text.find(start); at < text.size(); at = text.find(start, at)) {
        // The scan runs to the next unescaped quote and skips a backslash together with the
        // character behind it. If an element has lost its closing quote, the scan stops at the
        // opening quote of the next one, which the following search still finds.
        const std::size_t first = at;
        while (at < text.size() && text[at] != '"') at += text[at] == '\\' ? 2 : 1;
        // Parsing the piece as a quoted string removes one level of escapes. The last argument
        // turns exceptions off: a broken piece gives a value that isn't a string, and is dropped.
        const Json element = Json::parse('"' + std::string(text.substr(first, at - first)) + '"', nullptr, false);
        if (element.is_string()) elements.push_back(element);
    }
    return elements;
}

// Whatever the step did before it threw remains done. Exceptions not derived from std::exception
// pass through.
void Try(JSONEntityContainer::Faults& faults, const std::function<void()>& step) {
    try {
        step();
    } catch (const std::exception& error) {
        faults.emplace_back(error.what());
    }
}

}   // namespace

// Systems are left out here. Like SerializeEntity, this appends to the lists, so a second call on
// the same object adds to the first.
JSONEntityContainer& JSONEntityContainer::SerializeEntitySavebleOnly(const Entity& entity) {
    entity.ForEachComponent([&](BaseComponent& component) {
        if (dynamic_cast<ISavebleComponent*>(&component)) Append(Components, component);
    });
    return *this;
}

JSONEntityContainer& JSONEntityContainer::SerializeEntity(const Entity& entity) {
    entity.ForEachComponent([&](BaseComponent& component) { Append(Components, component); });
    entity.ForEachSystem([&](BaseSystem& system) { Append(Systems, system); });
    return *this;
}

std::string JSONEntityContainer::Text() const { return Json{{"Components", Components}, {"Systems", Systems}}.dump(); }

JSONEntityContainer::Faults JSONEntityContainer::Parse(std::string_view text) {
    Faults faults;
    Try(faults, [&] {
        const Where where("the text");
        const Json json = foundation::ParseJson(text, where);
        if (!json.is_object()) where.Fail("must be an object");
        // An empty object is accepted as an entity with no parts, while one that has other keys
        // must name its components.
        if (!json.empty() && !json.contains("Components")) where.Fail("has no \"Components\"");
        Components = TakeElements(json, "Components", where);
        Systems = TakeElements(json, "Systems", where);
    });
    // Salvage is for text that yielded no components. If only "Systems" is malformed, as in
    // {"Components":["..."],"Systems":5}, the components were already taken and stay.
    if (!faults.empty() && Components.empty()) Components = SalvageElements(text);
    return faults;
}

JSONEntityContainer::Faults JSONEntityContainer::DeserializeToEntity(Entity& entity,
                                                                     std::set<std::int32_t>* intactTypes) const {
    Faults faults;
    // Each element has its own Try, so a bad one costs only itself. Components go in before the
    // systems.
    for (const std::string& element : Components)
        Try(faults, [&] {
            const JSONContainer component = JSONContainer::Parse(element);
            LoadComponent(entity, component);
            // Reached only if nothing threw. A single component left out because another entity
            // holds it counts as intact too.
            if (intactTypes) intactTypes->insert(component.TypeIndex);
        });
    for (const std::string& element : Systems)
        Try(faults, [&] { entity.AddVoskSystem(Create<BaseSystem>(JSONContainer::Parse(element))); });
    return faults;
}

}   // namespace VOSKFramework::Core
