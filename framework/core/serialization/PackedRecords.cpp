/*
 * Packs an entity as its GUID and two lists, with one container for each component or system that
 * isn't marked INotCore. The bytes of a component come from ResolversMap.
 */
#include "framework/core/serialization/PackedRecords.h"

#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/serialization/ResolversMap.h"

namespace VOSKFramework::Core {

foundation::FieldTable ResolverDataContainer::Fields() {
    using Self = ResolverDataContainer;
    return foundation::RecordOf<&Self::Type, &Self::TypeHashCode, &Self::Data, &Self::EntityGuid, &Self::IsSyncSelf>();
}

foundation::FieldTable EntityResolver::Fields() {
    return foundation::RecordOf<&EntityResolver::Systems, &EntityResolver::Components, &EntityResolver::Guid>();
}

// Fills this record and returns a copy of it, so it can be called on a temporary.
EntityResolver EntityResolver::GetEntityResolver(const Entity& entity) {
    const ResolversMap& map = EntityManager::ResolversMap();
    Guid = entity.GUID;
    // An entity without components still gets a list, though an empty one, which RequireLists
    // accepts. Emplacing also discards what an earlier call had packed.
    Components.emplace();
    entity.ForEachComponent([&](BaseComponent& component) {
        if (!dynamic_cast<INotCore*>(&component)) Components->push_back(map.GetComponentContainer(component));
    });
    Systems.emplace();
    entity.ForEachSystem([&](BaseSystem& system) {
        if (!dynamic_cast<INotCore*>(&system)) Systems->push_back(map.GetSystemContainer(system));
    });
    return *this;
}

void EntityResolver::RequireLists() const {
    if (!Components || !Systems) foundation::Where("the packed entity " + Guid.Text()).Fail("lacks one of its lists");
}

}   // namespace VOSKFramework::Core
