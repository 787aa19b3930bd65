#pragma once

#include "framework/core/Entity.h"
#include "game/strategies/components/StateContextComponent.h"

#include <string>
#include <vector>

namespace Components {

/// [State] Entities that share a state, for tools. Additions and removals wait for UpdateCollection.
class StateDataComponent final : public BaseComponent {
public:
    const std::vector<AliveEntity>& EntitiesInCurrentState() const { return entitiesInCurrentState; }
    void AddToState(Entity& entity) { addQueue.emplace_back(&entity); }
    void RemoveFromState(Entity& entity) { removeQueue.emplace_back(&entity); }
    void UpdateCollection();   // applies the queued removals, then the queued additions

    void Pause(Entity& entity) { Move(entity, entitiesInCurrentState, onPause); }
    void UnPause(Entity& entity) { Move(entity, onPause, entitiesInCurrentState); }

    void ChangeState(Strategies::StrategyState state) { State = state; }
    const std::string& OwnerID() const { return Owner->ID; }

    Strategies::StrategyState State = Strategies::StrategyState::Run;

private:
    static void Move(Entity& entity, std::vector<AliveEntity>& from, std::vector<AliveEntity>& to);

    std::vector<AliveEntity> entitiesInCurrentState, addQueue, removeQueue, onPause;
};

}   // namespace Components
