#include "game/systems/Tower/TowerDistanceSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"

#include <utility>

namespace Systems {

// The position is tracked in every state, so that placing the tower adds no distance.
void TowerDistanceSystem::UpdateLocal() {
    const float x = transform->Position().x;
    const float travelled = x - std::exchange(lastPositionX, x);
    if (gameState->IsNeededState(Identifiers::BattleState)) distance->ChangeValue(travelled);
}

}   // namespace Systems
