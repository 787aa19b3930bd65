#include "game/systems/Abilities/SimpleAbilityFXSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void SimpleAbilityFXSystem::CommandReact(const ExecuteAbilityCommand&) {
    EntityManager::Default().Command(SpawnFXToCoordCommand{fx->FxId, transform->Position()});
}

}   // namespace Systems
