/*
 * Pays gold, or takes it if the amount is negative, by changing a counter on the player entity.
 */
#include "game/systems/Economy/PlayerGold.h"

#include "Scripts/Commands/Economy.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/counters/CountersHolderComponent.h"

namespace Systems {

void GiveGold(int amount) {
    Core::World& world = EntityManager::Default();
    Entity* const player = world.GetEntityBySingleComponent<PlayerTagComponent>();
    // Without a player the amount is dropped and no widget is told.
    if (!player) return;
    player->GetOrAddComponent<CountersHolderComponent>().GetOrAddIntCounter(Identifiers::Gold).ChangeValue(amount);
    // Carries the change, not the new total.
    world.Command(UpdateVisualRewardCounterCommand{Identifiers::Gold, amount});
}

}   // namespace Systems
