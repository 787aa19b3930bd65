// A list of entities that share a state. Changes wait until the collection is updated.
#pragma once

#include "framework/core/Entity.h"
#include "game/strategies/components/StateContextComponent.h"

#include <string>
#include <vector>

namespace Components {

class StateDataComponent final : public BaseComponent {
public:
    const std::vector<AliveEntity>& EntitiesInCurrentState() const { return entitiesInCurrentState; }
    void AddToState(Entity& entity) { addQueue.emplace_back(&entity); }
    void RemoveFromState(Entity& entity) { removeQueue.emplace_back(&entity); }
    void UpdateCollection();   // first those who leave, then newcomers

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
