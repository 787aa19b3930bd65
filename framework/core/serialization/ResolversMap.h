#pragma once

#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/CustomResolvers.h"
#include "framework/core/serialization/JSONResolvers.h"
#include "framework/core/serialization/PackedRecords.h"

#include <typeindex>
#include <unordered_map>

namespace VOSKFramework::Core {

class BaseComponent;
class BaseSystem;

/// [Serialization, VOSK] Finds the resolver that saves or packs an object. The EntityManager owns it; it never changes.
class ResolversMap {
public:
    ResolversMap();

    // ---- JSON: a type without a saved record gives an empty text or null, and is not logged ----

    template <class T> std::string GetJSONResolver(T& data) const {
        const auto* const provider = FindJSONProvider(typeid(data));
        return provider ? provider->SerializeToJSON(data).value_or("") : "";
    }
    template <class T> std::string GetJSONResolverContainer(T& data) const {
        const auto* const provider = FindJSONProvider(typeid(data));
        return provider ? JSONContainer{provider->TypeCode, GetJSONResolver(data)}.Text() : "";
    }
    template <class T> foundation::Ref<T> GetDeserializedOBjectFromJSONContainer(const JSONContainer& container) const {
        const auto* const provider = FindJSONProvider(container.TypeIndex);
        return provider ? provider->template JSONDeserialize<T>(container.JSON) : nullptr;
    }
    template <class T>
    void DeserializeJSONContainerToObject(T* value, std::string_view data, std::int32_t index) const {
        if (const auto* const provider = FindJSONProvider(index)) provider->DeserializeJSONTo(value, data);
    }
    template <class T> void DeserializeJSONContainerToObject(T* value, const JSONContainer& container) const {
        DeserializeJSONContainerToObject(value, container.JSON, container.TypeIndex);
    }
    JSONEntityContainer GetEntityContainerJSON(const Entity& entity) const;

    // ---- components and systems: a container of an unknown type has no effect, and one with bad data throws ----

    ResolverDataContainer GetComponentContainer(BaseComponent& component) const;
    ResolverDataContainer GetSystemContainer(const BaseSystem& system) const;

    // A new object without an owner; null for an unknown type.
    foundation::Ref<BaseComponent> GetComponentFromContainer(const ResolverDataContainer& container) const;
    foundation::Ref<BaseSystem> GetSystemFromContainer(const ResolverDataContainer& container) const;

    // These write the container into an entity's component, which is added if it is missing. With `checkForAvailable`
    // it is filled before it is added, so that its Init sees the values.
    void ProcessResolverContainer(const ResolverDataContainer& container, Entity& entity) const;
    void LoadComponentFromContainer(const ResolverDataContainer& container, Entity& entity,
                                    bool checkForAvailable = false) const;
    void LoadDataFromContainer(const ResolverDataContainer& container, int worldIndex = 0) const;   // by its EntityGuid
    void CopyFromComponentToEntityComponent(BaseComponent& from, Entity& to, bool checkForAvailability = false) const;

    Entity& GetEntityFromResolver(const EntityResolver& entityResolver, int worldIndex = 0) const;

    // ---- custom records, of strategy graphs and their nodes: a type without a provider throws ----

    template <class T> foundation::Bytes SerializeCustom(T& data) const {
        return *CustomProviderOf(data).Serialize(data);
    }
    template <class T> std::shared_ptr<T> Deserialize(foundation::ByteSpan data) const {
        return CustomProviderOf(data).template Deserialize<T>(data);
    }
    template <class T> std::shared_ptr<T> DeserializeScriptableObject(foundation::ByteSpan data) const {
        return Deserialize<T>(data);   // an asset is constructed like any other object
    }
    template <class T> void DeserializeTo(T* obj, foundation::ByteSpan data) const {
        CustomProviderOf(data).DeserializeTo(obj, data);
    }
    const foundation::TypeRecord& GetTypeByIndex(std::int32_t index) const {
        return typeCodeToCustomResolver.at(index)->Type();
    }

    // No type has a provider for this lookup, so it logs an error and returns the default resolver.
    template <class T, class U> T GetResolver(const U* obj) const {
        VOSKDebug::LogError(obj ? "we dont have resolver provider for " + std::string(foundation::TypeName<T>()) +
                                      " check codogen first"
                                : "null object on argument");
        return T();
    }

private:
    void InitCustomResolvers();
    const CustomResolverProviderBase& CustomProviderOf(const ICustomResolved& object) const;
    const CustomResolverProviderBase& CustomProviderOf(foundation::ByteSpan data) const;

    void JSONModuleInit();
    const JSONResolverProvider* FindJSONProvider(std::int32_t typeCode) const;
    const JSONResolverProvider* FindJSONProvider(const std::type_info& type) const;

    std::unordered_map<std::int32_t, const CustomResolverProviderBase*> typeCodeToCustomResolver;
    std::unordered_map<std::int32_t, JSONResolverProvider> typeCodeToJSONResolver;
    std::unordered_map<std::type_index, std::int32_t> typeToIndexJSON;
};

}   // namespace VOSKFramework::Core
