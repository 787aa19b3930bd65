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
    using IdOf = std::int32_t (*)(const EntityContainer&);   // 0 for a container without an id

    // A container without an id, with one that is taken, or that can't start is logged and left out.
    void Fill(const std::vector<AssetRef<EntityContainer>>& containers, IdOf idOf, Entity& owner);
    Entity* Find(std::int32_t id) const;   // or null
    // The ids and their entities, in the order of the containers.
    const std::vector<std::pair<std::int32_t, AliveEntity>>& Entries() const { return entries; }

private:
    std::vector<std::pair<std::int32_t, AliveEntity>> entries;
};

}   // namespace Components
