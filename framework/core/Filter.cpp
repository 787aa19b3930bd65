/*
 * Keeps the list of a world's entities that match two masks. The constructor looks at all
 * entities, later updates only at the changed ones. For each member, places holds its index in
 * members, so joining and leaving need no search; both must change together.
 */
#include "framework/core/Filter.h"

#include "framework/core/World.h"

namespace VOSKFramework::Core {

std::int32_t Filter::GetHashCode() const {
    std::uint32_t sum = 0;
    // Unsigned, since the sum may overflow and must then wrap.
    for (const std::int32_t hash : Masks) sum += static_cast<std::uint32_t>(hash);
    return static_cast<std::int32_t>(sum);
}

EntitiesFilter::EntitiesFilter(World& world, const Mask& include, const Mask& exclude)
    : world(world), include(include), exclude(exclude) {
    UpdateFilter(world.Entities);
}

// An unlisted type has place 0, which is set for no entity.
EntitiesFilter::Mask EntitiesFilter::MaskOf(const Filter& filter) {
    Mask mask;
    for (const std::int32_t hash : filter.Types()) {
        if (hash == 0) continue;
        const auto* const type = TypesMap::GetComponentInfo(hash);
        // With place 0 set, an include mask matches nobody, while an exclude mask shuts nobody out
        // on its account.
        mask.set(type ? static_cast<std::size_t>(type->Index) : 0);
    }
    return mask;
}

// The dirty list stays, and going through it again at the frame's end changes nothing for entities
// already placed.
void EntitiesFilter::ForceUpdateFilter() { UpdateFilter(world.dirtyEntities); }

void EntitiesFilter::UpdateFilter(const std::vector<Entity*>& entities) {
    places.resize(world.Entities.size(), -1);
    for (Entity* const entity : entities) {
        std::int32_t& place = places[static_cast<std::size_t>(entity->Index)];
        const bool isWanted = entity->IsAlive && (entity->mask & include) == include && (entity->mask & exclude).none();
        if (isWanted && place < 0) {
            place = static_cast<std::int32_t>(members.size());
            members.push_back(entity);
        } else if (!isWanted && place >= 0) {
            // A walk holds an index, so nothing may shift under it. If B leaves A, B, C, the list
            // is A, null, C until CloseUp moves C from 2 to 1.
            members[static_cast<std::size_t>(place)] = nullptr;
            place = -1;
            ++emptyPlaces;
        }
    }
    if (walks == 0) CloseUp();
}

void EntitiesFilter::CloseUp() {
    if (emptyPlaces == 0) return;
    std::size_t end = 0;
    for (Entity* const entity : members) {
        if (!entity) continue;
        places[static_cast<std::size_t>(entity->Index)] = static_cast<std::int32_t>(end);
        members[end++] = entity;
    }
    members.resize(end);
    emptyPlaces = 0;
}

Entity& EntitiesFilter::operator[](int position) const {
    const auto place = static_cast<std::size_t>(position);
    // Positions skip the gaps: in A, null, C, position 1 is C. Each such call copies the list.
    return emptyPlaces == 0 ? *members.at(place) : *ToArray().at(place);
}

std::vector<Entity*> EntitiesFilter::ToArray() const {
    std::vector<Entity*> entities(members);
    std::erase(entities, nullptr);
    return entities;
}

}   // namespace VOSKFramework::Core
