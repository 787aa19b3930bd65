/*
 * Opens and closes the lobby state: entry gives the tower its input listener tag and saves, and
 * the start command runs a coroutine that waits for the visual queue, takes the tag away, saves
 * again and ends the state.
 */
#include "game/systems/GameFlow/LobbySystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void LobbySystem::ProcessState(std::int32_t, std::int32_t) {
    if (Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>())
        tower->GetOrAddComponent<InputListenerTagComponent>();
    EntityManager::Command(HideUICommand{Identifiers::LoadingScreen_UIIdentifier});
    EntityManager::Command(SaveCommand{});
}

foundation::Task<> LobbySystem::LeaveLobby(Ref<LobbySystem> self) {
    const Ref lock = &self->Owner->GetOrAddComponent<VisualQueueLockComponent>();
    co_await lock->GetWaitForQueue();
    lock->Remove();
    // The system may be disposed during the wait, so the lock is removed before this check and
    // goes in either case.
    if (self->IsDisposed) co_return;

    EntityManager::Command(HideUICommand{Identifiers::LobbyUI_UIIdentifier});
    if (Entity* const tower = self->Owner->World->GetEntityBySingleComponent<TowerTagComponent>())
        tower->RemoveComponent<InputListenerTagComponent>();
    EntityManager::Command(SaveCommand{});
    self->EndState();
}

}   // namespace Systems
