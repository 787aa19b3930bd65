#include "game/systems/UI/VisualQueueGlobalSystem.h"

namespace Systems {

void VisualQueueGlobalSystem::CommandGlobalReact(
    const AddComponentReactGlobalCommand<VisualQueueLockComponent>& command) {
    command.Value.QueueIndex = holder->CurrentLockQueue.Add(&command.Value);
}

void VisualQueueGlobalSystem::CommandGlobalReact(
    const RemoveComponentReactGlobalCommand<VisualQueueLockComponent>& command) {
    auto& queue = holder->CurrentLockQueue;
    queue.Remove(&command.Value);   // by identity: a lock that was never queued has index 0, too
    for (int index = 0; index < queue.Count(); ++index) queue[index]->QueueIndex = index;
}

}   // namespace Systems
