#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <utility>
#include <vector>

namespace Components {

// One live entity for each container of a list, found by an id that the container states.
class EntityCatalogue {
public:
    using Entry = std::pair<std::int32_t, AliveEntity>;      // an id and its entity
    using IdOf = std::int32_t (*)(const EntityContainer&);   // 0 for a container without an id

    // A container without an id, with one that is taken, or that can't start is logged and left out.
    void Fill(const std::vector<AssetRef<EntityContainer>>& containers, IdOf idOf, Entity& owner);
    Entity* Find(std::int32_t id) const;                            // or null
    const std::vector<Entry>& Entries() const { return entries; }   // in the order of the containers

private:
    std::vector<Entry> entries;
};

}   // namespace Components
