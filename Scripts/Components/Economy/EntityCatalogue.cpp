/*
 * Turns a list of entity containers into running entities that can be looked up by id. Fill passes
 * each container through the caller's idOf, makes and starts its entity in the owner's world, and
 * stores the pair; Find searches those pairs.
 */
#include "Scripts/Components/Economy/EntityCatalogue.h"

#include "foundation/Log.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

namespace Components {

void EntityCatalogue::Fill(const std::vector<AssetRef<EntityContainer>>& containers, IdOf idOf, Entity& owner) {
    for (const auto& container : containers) {
        if (!container) continue;
        const std::int32_t id = idOf(*container);
        // Entries from earlier rounds count here, so the first container keeps a disputed id. The
        // pair is stored only after Init returns, so a failed start adds no entry.
        if (id == 0 || Find(id))
            VOSKDebug::LogError(owner.ID + ": containers/" + container->Name() +
                                ".json needs an identifier of its own");
        else
            foundation::Log::Guard(container->Name(),
                                   [&] { entries.emplace_back(id, &GetEntity(*container, owner.World).Init()); });
    }
}

Entity* EntityCatalogue::Find(std::int32_t id) const {
    for (const auto& [entryId, entity] : entries)
        if (entryId == id) return entity.Get();
    return nullptr;
}

}   // namespace Components
