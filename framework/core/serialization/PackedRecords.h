// The packed forms of components, systems and entities. They hold only type hashes, GUIDs and bytes, so they can be
// stored or taken to another world. foundation::Pack and Unpack turn them into MessagePack and back.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Guid.h"
#include "foundation/MessagePack.h"

#include <optional>

namespace VOSKFramework::Core {

class Entity;

class IData {};   // marks packed records

// One packed component or system.
struct ResolverDataContainer : IData {
    static constexpr int ComponentType = 0, SystemType = 1;
    static foundation::FieldTable Fields();

    int Type = ComponentType;
    std::int32_t TypeHashCode = 0;
    std::optional<foundation::Bytes> Data;   // the component's record; a system has none
    foundation::Guid EntityGuid;             // the owner's GUID; empty without an owner
    bool IsSyncSelf = false;                 // carried along, and never tested
};

// One packed entity. The default record has no lists, and can't be unpacked.
struct EntityResolver {
    using Containers = std::optional<std::vector<ResolverDataContainer>>;
    static foundation::FieldTable Fields();

    // Packs the entity into this record, without its INotCore components and systems.
    EntityResolver GetEntityResolver(const Entity& entity);
    void RequireLists() const;   // throws a DataError if a list is absent

    Containers Systems, Components;
    foundation::Guid Guid;
};

}   // namespace VOSKFramework::Core
