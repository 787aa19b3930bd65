#include "game/systems/UI/HideUISystem.h"

#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

namespace Systems {

void HideUISystem::CommandReact(const HideUICommand&) {
    isHiding = true;
    EntityManager::Command(DestroyEntityWorldCommand{Owner});
}

}   // namespace Systems
