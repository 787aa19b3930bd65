/*
 * Finds the record of a listed component or system, by the hash of its name or by the class of a
 * live object, and creates instances through it. The tables are built from the type lists on first
 * use and only read afterwards. An unknown hash gives null, also from the factories, while an
 * unknown class throws.
 */
#include "framework/core/types/TypesMap.h"

#include "foundation/Fields.h"
#include "framework/core/Component.h"
#include "framework/core/System.h"

#include <stdexcept>
#include <string>
#include <typeindex>
#include <unordered_map>

namespace VOSKFramework::Core {

namespace {

template <class Type> const Type* Find(std::span<const Type* const> listed, std::int32_t typeHash) {
    // The table is made once for each Type, so the list of the first call is the one that counts.
    // Of two types with the same hash, emplace keeps the one listed first.
    static const auto byHash = [listed] {
        std::unordered_map<std::int32_t, const Type*> types;
        for (const Type* type : listed) types.emplace(type->TypeHashCode, type);
        return types;
    }();
    const auto found = byHash.find(typeHash);
    return found == byHash.end() ? nullptr : found->second;
}

}   // namespace

foundation::FieldTable NoFields() { return {}; }

const ComponentMaskAndIndex* TypesMap::GetComponentInfo(std::int32_t typeHash) {
    return Find(listedComponents, typeHash);
}
const SystemInfo* TypesMap::GetSystemInfo(std::int32_t typeHash) { return Find(listedSystems, typeHash); }

const ComponentMaskAndIndex& TypesMap::GetComponentInfo(const BaseComponent& component) {
    static const auto byClass = [] {
        std::unordered_map<std::type_index, const ComponentMaskAndIndex*> types;
        for (const auto* type : listedComponents) types.emplace(*type->Class, type);
        return types;
    }();
    // typeid gives the object's own class, and the match is exact: a class derived from a listed
    // one but not listed itself is not found.
    const auto found = byClass.find(typeid(component));
    if (found == byClass.end())
        throw std::logic_error(std::string("this is no listed component type: ") + typeid(component).name());
    return *found->second;
}

foundation::Ref<BaseComponent> TypesMap::GetComponentFromFactory(std::int32_t typeHash) {
    const auto* type = GetComponentInfo(typeHash);
    return type ? type->Create() : nullptr;
}

foundation::Ref<BaseSystem> TypesMap::GetSystemFromFactory(std::int32_t typeHash) {
    const auto* type = GetSystemInfo(typeHash);
    return type ? type->Create() : nullptr;
}

}   // namespace VOSKFramework::Core
