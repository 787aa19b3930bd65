/*
 * Marks the window as hiding before it asks for the destruction, so that IsHiding is already true
 * while the entity still exists.
 */
#include "game/systems/UI/HideUISystem.h"

#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

namespace Systems {

void HideUISystem::CommandReact(const HideUICommand&) {
    isHiding = true;
    EntityManager::Command(DestroyEntityWorldCommand{Owner});
}

// A window without a HideUISystem counts as not hiding.
bool IsHiding(const Entity& window) {
    const auto* const hide = window.GetSystem<HideUISystem>();
    return hide && hide->IsHiding();
}

}   // namespace Systems
