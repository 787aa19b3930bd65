// The program's types, by the hash of their names: what designer data and saves call them by.
//
// C++ cannot list its classes, so a program keeps two plain lists, of components and of systems, and makes the tables
// below of them (TypeTables.inc). A type that is used but stands in no list is missing when the program is linked.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Ref.h"

#include <cstdint>
#include <span>
#include <string_view>
#include <typeinfo>

namespace VOSKFramework::Runhost {
class IHaveActor;
}

namespace VOSKFramework::Core {

class BaseComponent;
class BaseSystem;

foundation::FieldTable NoFields();

struct ListedType {
    std::string_view Name;
    std::int32_t TypeHashCode = 0;
    foundation::FieldTable (*Fields)() = &NoFields;   // what designer data may set

    // Designers' notes on a type, each an array of names that the type declares as a static member. What it needs has
    // to be in every container that holds it.
    std::span<const std::string_view> RequiredAtContainer, Features;
};

struct VOSKMask {
    std::int32_t Index = 0, TypeHashCode = 0;
    constexpr std::int32_t GetHashCode() const {
        const auto index = static_cast<std::uint32_t>(Index), hash = static_cast<std::uint32_t>(TypeHashCode);
        return static_cast<std::int32_t>(hash - index * 1521134295u - 1825667933u);
    }
    friend bool operator==(const VOSKMask&, const VOSKMask&) = default;
};

struct ComponentMaskAndIndex : ListedType {
    std::int32_t Index = 0;   // place in the list, from 1
    BaseComponent* (*Create)() = nullptr;
    const std::type_info* Class = nullptr;
    bool IsWorldSingle = false;
    // Which hooks the type has. Most components are plain data, and they come and go all the time.
    bool HasInit = true, HasAfterInit = true, HasBeforeDispose = true, HasDispose = true;
    Runhost::IHaveActor* (*HaveActor)(BaseComponent& component) = nullptr;   // null for a type that needs no actor

    VOSKMask ComponentsMask() const { return {Index, TypeHashCode}; }
};

struct SystemInfo : ListedType {
    BaseSystem* (*Create)() = nullptr;
};

// The tables, one record a type. Only TypeTables.inc defines them.
template <class T> struct ListedComponent {
    static const ComponentMaskAndIndex info;
};
template <class T> struct ListedSystem {
    static const SystemInfo info;
};
extern const std::span<const ComponentMaskAndIndex* const> listedComponents;   // in mask order
extern const std::span<const SystemInfo* const> listedSystems;

class TypesMap {
public:
    // Null for a hash that no listed type has.
    static const ComponentMaskAndIndex* GetComponentInfo(std::int32_t typeHash);
    static const SystemInfo* GetSystemInfo(std::int32_t typeHash);

    static const ComponentMaskAndIndex& GetComponentInfo(const BaseComponent& component);

// The records are resolved at link time, so that headers need not see the type lists.
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wundefined-var-template"
    template <class T> static const ComponentMaskAndIndex& GetComponentInfo() { return ListedComponent<T>::info; }
    template <class T> static const SystemInfo& GetSystemInfo() { return ListedSystem<T>::info; }
#pragma clang diagnostic pop

    static foundation::Ref<BaseComponent> GetComponentFromFactory(std::int32_t typeHash);
    static foundation::Ref<BaseSystem> GetSystemFromFactory(std::int32_t typeHash);
};

}   // namespace VOSKFramework::Core
