/*
 * Writes a commanded physics layer to the unit's component and hands it to the parts found on its
 * actor. InitAfterView applies the stored layer again, so a view that arrives after the command
 * still gets it.
 */
#include "game/systems/Enemies/Spawning/UnitPhysicsLayerSystem.h"

namespace Systems {

void UnitPhysicsLayerSystem::InitAfterView() {
    if (Actor) layersComponents = Actor->TryGetComponents<IHavePhysicsLayer>();
    Apply();
}

void UnitPhysicsLayerSystem::CommandReact(const SetPhysicsLayerCommand& command) {
    physicsLayer->Layer = {command.Layer};
    Apply();
}

void UnitPhysicsLayerSystem::Apply() {
    for (const auto& part : layersComponents)
        if (part) part->SetPhysicsLayer(physicsLayer->Layer);
}

}   // namespace Systems
