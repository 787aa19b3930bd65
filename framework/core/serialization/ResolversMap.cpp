/*
 * Finds the converter for a type and moves data through it. The JSON and custom tables are filled
 * once, in the constructor, and the functions here then only search them. A packed component goes
 * through a ComponentRecord in both directions: In and Data when packing, Decode and Out when
 * unpacking. Component types that TypesMap doesn't know are passed over, whereas a custom type
 * without a provider throws.
 */
#include "framework/core/serialization/ResolversMap.h"

#include "foundation/SavedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/serialization/ComponentResolver.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/JSONSamples.h"

namespace VOSKFramework::Core {

namespace {

// The values follow the order of JSONResolverProvider's data members, as they do for the listed
// components in JSONModuleInit. Reordering those members means changing both places.
template <class T> JSONResolverProvider JSONProviderOf() {
    return {foundation::TypeName<T>(), foundation::typeHash<T>, &typeid(T), T::Fields(), [] { return new T; }};
}

foundation::Guid GuidOf(const Entity* owner) { return owner ? owner->GUID : foundation::Guid(); }

// Nothing for an unknown type.
std::optional<ComponentRecord> Decode(const ResolverDataContainer& container) {
    const ComponentMaskAndIndex* const type = TypesMap::GetComponentInfo(container.TypeHashCode);
    if (!type) return std::nullopt;
    // A container without data is decoded from an empty span.
    return ComponentRecord(*type, container.Data ? foundation::ByteSpan(*container.Data) : foundation::ByteSpan());
}

// Overwrites the component that the entity has, or else adds a new one. A new one joins the entity
// before its values are written.
void WriteInto(Entity& entity, const ComponentRecord& record) {
    BaseComponent* const held = entity.GetComponent(record.Type().TypeHashCode);
    record.Out(held ? *held : entity.AddComponent(record.Type(), nullptr));
}

// Never returns, so callers may use their search result right after the test.
[[noreturn]] void FailWithoutResolver(std::string_view type) {
    throw std::invalid_argument("we dont have needed resolver for " + std::string(type) +
                                ", mby u forgot run codogen?");
}

}   // namespace

ResolversMap::ResolversMap() {
    InitCustomResolvers();
    JSONModuleInit();
}

// ---- JSON -------------------------------------------------------------------------------------------

void ResolversMap::JSONModuleInit() {
    // The samples aren't among the listed components, so they are named here.
    std::vector providers{JSONProviderOf<JSONTestSerialize>(), JSONProviderOf<CheckThrowResolver>()};
    for (const ComponentMaskAndIndex* const type : listedComponents)
        if (foundation::HasSavedRecord(type->Fields()))
            providers.push_back({type->Name, type->TypeHashCode, type->Class, type->Fields(), type->Create});

    for (const JSONResolverProvider& provider : providers) {
        // The map gets its own copy of the provider, since the vector ends with this function.
        // emplace keeps the first entry if a code occurs twice.
        typeCodeToJSONResolver.emplace(provider.TypeCode, provider);
        typeToIndexJSON.emplace(*provider.Class, provider.TypeCode);
    }
}

const JSONResolverProvider* ResolversMap::FindJSONProvider(std::int32_t typeCode) const {
    const auto found = typeCodeToJSONResolver.find(typeCode);
    return found == typeCodeToJSONResolver.end() ? nullptr : &found->second;
}

const JSONResolverProvider* ResolversMap::FindJSONProvider(const std::type_info& type) const {
    const auto found = typeToIndexJSON.find(type);
    // Takes two steps, from the class to its type code and from the code to the provider. The
    // class must match exactly: an object of a derived class needs a provider of its own.
    return found == typeToIndexJSON.end() ? nullptr : FindJSONProvider(found->second);
}

JSONEntityContainer ResolversMap::GetEntityContainerJSON(const Entity& entity) const {
    return JSONEntityContainer().SerializeEntity(entity);
}

// ---- components and systems -------------------------------------------------------------------------

ResolverDataContainer ResolversMap::GetComponentContainer(BaseComponent& component) const {
    ComponentRecord record(TypesMap::GetComponentInfo(component));
    record.In(component);
    // Type keeps its default, ComponentType. A component without an owner gets an empty GUID, so
    // LoadDataFromContainer can't lead it back to an entity.
    return {.TypeHashCode = record.Type().TypeHashCode, .Data = record.Data(), .EntityGuid = GuidOf(component.Owner)};
}

ResolverDataContainer ResolversMap::GetSystemContainer(const BaseSystem& system) const {
    // Data stays absent: a system is packed as its type and owner only, and unpacking asks the
    // factory for a new one.
    return {.Type = ResolverDataContainer::SystemType,
            .TypeHashCode = system.GetTypeHashCode(),
            .EntityGuid = GuidOf(system.Owner)};
}

foundation::Ref<BaseComponent> ResolversMap::GetComponentFromContainer(const ResolverDataContainer& container) const {
    const auto record = Decode(container);
    if (!record) return nullptr;
    const foundation::Ref<BaseComponent> component = record->Type().Create();
    // The component is complete when it is returned, but belongs to no entity yet.
    record->Out(*component);
    return component;
}

foundation::Ref<BaseSystem> ResolversMap::GetSystemFromContainer(const ResolverDataContainer& container) const {
    return TypesMap::GetSystemFromFactory(container.TypeHashCode);
}

void ResolversMap::ProcessResolverContainer(const ResolverDataContainer& container, Entity& entity) const {
    if (const auto record = Decode(container)) WriteInto(entity, *record);
}

void ResolversMap::LoadComponentFromContainer(const ResolverDataContainer& container, Entity& entity,
                                              bool checkForAvailable) const {
    // Without the check, or if the entity has the type, the values are written by WriteInto, which
    // adds the component if need be. With the check, a missing component is filled first and then
    // added, so it joins the entity with its values. An unknown type changes nothing on either
    // path.
    if (!checkForAvailable || entity.ContainsMask(container.TypeHashCode))
        ProcessResolverContainer(container, entity);
    else if (const auto component = GetComponentFromContainer(container))
        entity.AddComponent(component);
}

void ResolversMap::LoadDataFromContainer(const ResolverDataContainer& container, int worldIndex) const {
    // The entity is found by the GUID in the container, not given by the caller. Containers of
    // systems are ignored, as are those whose owner is no longer alive in that world.
    if (container.Type != ResolverDataContainer::ComponentType) return;
    const auto record = Decode(container);
    if (!record) return;
    Entity* const owner = EntityManager::TryGetEntityByID(container.EntityGuid, worldIndex);
    if (IsAlive(owner)) WriteInto(*owner, *record);
}

void ResolversMap::CopyFromComponentToEntityComponent(BaseComponent& from, Entity& to,
                                                      bool checkForAvailability) const {
    // The values take the way through packed bytes, so only keyed members reach the other entity.
    LoadComponentFromContainer(GetComponentContainer(from), to, checkForAvailability);
}

Entity& ResolversMap::GetEntityFromResolver(const EntityResolver& entityResolver, int worldIndex) const {
    return Core::GetEntityFromResolver(entityResolver, worldIndex);
}

// ---- custom records ---------------------------------------------------------------------------------

void ResolversMap::InitCustomResolvers() {
    // The list is read once. A provider constructed after this map would not be found.
    for (const CustomResolverProviderBase* const provider : CustomResolverProviderBase::All())
        typeCodeToCustomResolver.emplace(provider->TypeCode, provider);
}

const CustomResolverProviderBase& ResolversMap::CustomProviderOf(const ICustomResolved& object) const {
    // The hash comes from the object's run-time type, whatever type the caller holds it by.
    const auto found = typeCodeToCustomResolver.find(object.GetTypeRecord().hash);
    if (found == typeCodeToCustomResolver.end()) FailWithoutResolver(object.GetTypeRecord().name);
    return *found->second;
}

const CustomResolverProviderBase& ResolversMap::CustomProviderOf(foundation::ByteSpan data) const {
    // The first four bytes select the provider: 2A 01 00 00 gives 0x012A, which is 298. If there
    // is none, the message can only show this number, as the data holds no name.
    const std::int32_t typeCode = CustomResolverProviderBase::TypeCodeOf(data);
    const auto found = typeCodeToCustomResolver.find(typeCode);
    if (found == typeCodeToCustomResolver.end()) FailWithoutResolver(std::to_string(typeCode));
    return *found->second;
}

}   // namespace VOSKFramework::Core
