/*
 * Collects entities as destroy commands arrive and ends them in one pass in PreFinishUpdate. An
 * entity whose handle yields null by then is skipped.
 */
#include "framework/core/systems/DestroyEntityWorldSystem.h"

#include "foundation/Log.h"
#include "framework/core/RunhostPart.h"
#include "framework/core/World.h"

namespace VOSKFramework::Core {

void VOSKDestroyEndOfFrame(Entity& entity) { entity.World->Command(Commands::DestroyEntityWorldCommand{&entity}); }

}   // namespace VOSKFramework::Core

namespace Systems {

void DestroyEntityWorldSystem::CommandGlobalReact(const DestroyEntityWorldCommand& command) {
    entitiesForDelete.push_back(command.Entity);
}

void DestroyEntityWorldSystem::CommandGlobalReact(const DeleteActorCommand& command) {
    if (command.Actor && IRunhostPart::Current) IRunhostPart::Current->ReleaseActor(*command.Actor);
}

void DestroyEntityWorldSystem::PreFinishUpdate() {
    // The index and the size read anew stay valid when push_back reallocates the vector, where
    // iterators would not. Entities queued during the loop are ended in the same pass.
    for (std::size_t i = 0; i < entitiesForDelete.size(); ++i)   // a dispose hook may queue further entities
        if (Entity* const entity = entitiesForDelete[i].Get())
            foundation::Log::Guard(entity->ID, [=] { entity->VoskDestroy(); });
    entitiesForDelete.clear();
}

}   // namespace Systems
