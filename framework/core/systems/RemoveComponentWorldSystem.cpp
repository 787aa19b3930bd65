/*
 * Queues component changes during the frame and applies them in PreFinishUpdate. An addition
 * queued while removals run is still applied in the same pass, but a removal queued while
 * additions run waits for the next one.
 */
#include "framework/core/systems/RemoveComponentWorldSystem.h"

#include "foundation/Log.h"
#include "framework/core/World.h"

namespace Systems {

void RemoveComponentWorldSystem::CommandGlobalReact(const RemoveVoskComponentWorldCommand& command) {
    componentsForRemove.push_back(command.Component);
}

void RemoveComponentWorldSystem::CommandGlobalReact(const AddVoskComponentWorldCommand& command) {
    componentsToAdd.push_back(command);
}

// Component hooks may queue further requests. A request that throws is logged, and the others still run.
void RemoveComponentWorldSystem::PreFinishUpdate() {
    for (std::size_t i = 0; i < componentsForRemove.size(); ++i) {
        // A copy, because a hook may grow the vector and move its elements. It also keeps the
        // component alive while its owner lets go of it.
        const Ref<BaseComponent> component = componentsForRemove[i];
        // Tested before Owner is dereferenced, since the component may have ended after the
        // request.
        if (IsAlive(component.get()))
            foundation::Log::Guard(component->Owner->ID,
                                   [&] { component->Owner->RemoveComponent(component->GetTypeHashCode()); });
    }
    componentsForRemove.clear();
    for (std::size_t i = 0; i < componentsToAdd.size(); ++i) {
        // Copied for the same reason as above.
        const AddVoskComponentWorldCommand command = componentsToAdd[i];
        Entity* const entity = command.Entity.Get();
        if (command.Component && entity)
            foundation::Log::Guard(entity->ID, [&] { entity->AddComponent(command.Component); });
    }
    componentsToAdd.clear();
}

}   // namespace Systems
