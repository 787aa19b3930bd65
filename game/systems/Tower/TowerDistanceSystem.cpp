#include "game/systems/Tower/TowerDistanceSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"

#include <utility>

namespace Systems {

// Followed in every state, so that placing the tower adds no distance.
void TowerDistanceSystem::UpdateLocal() {
    const float x = transform->Position().x;
    const float way = x - std::exchange(lastPositionX, x);
    if (gameState->IsNeededState(Identifiers::BattleState)) distance->ChangeValue(way);
}

}   // namespace Systems
