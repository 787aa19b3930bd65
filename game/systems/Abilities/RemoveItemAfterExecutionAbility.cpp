/*
 * Answers the first executed command by starting a wait that ends in a destroy command to the
 * world.
 */
#include "game/systems/Abilities/RemoveItemAfterExecutionAbility.h"

#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

#include <utility>

namespace Systems {

namespace {

foundation::Task<> DestroyLater(AliveEntity item) {
    constexpr int delay = 3;   // frames
    for (int frame = 0; frame < delay; ++frame) co_await foundation::NextFrame();
    // The item may have died during the wait.
    if (item.IsAlive()) EntityManager::Default().Command(DestroyEntityWorldCommand{item.Entity});
}

}   // namespace

void RemoveItemAfterExecutionAbility::CommandReact(const AbilityWasExecutedCommand&) {
    // The flag is set at once, so a second execution within the wait starts no second destruction.
    if (!std::exchange(isDisposed, true)) DestroyLater(Owner).Forget();
}

}   // namespace Systems
