/*
 * Steps the current state of every entity whose context is in Run. An exception thrown for one
 * entity abandons that entity's decision, and the loop goes on with the next.
 */
#include "game/systems/Strategies/StateUpdateSystem.h"

#include "framework/core/World.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/nodes/StateNodes.h"

#include <stdexcept>

namespace Systems {

using Strategies::StrategyState;

void StateUpdateSystem::InitSystem() { statesEntities = &Owner->World->GetFilter<StateContextComponent>(); }

void StateUpdateSystem::UpdateLocal() {
    for (Entity& entity : *statesEntities) {
        const Ref<StateContextComponent> context = entity.GetComponent<StateContextComponent>();
        if (!context || context->StrategyState != StrategyState::Run) continue;
        try {
            Update(entity, *context);
        } catch (...) {
            context->AbandonDecision();
        }
    }
}

void StateUpdateSystem::Update(Entity& entity, StateContextComponent& context) {
    const int iteration = context.CurrentIteration;
    if (context.EarlyUpdateNode) context.EarlyUpdateNode->Execute(entity);
    // The early node may itself request a decision, which raises CurrentIteration, or leave Run.
    // The state read below would then no longer belong to the decision this step began with.
    if (context.CurrentIteration != iteration || context.StrategyState != StrategyState::Run) return;
    // Both throws end in the catch of UpdateLocal.
    if (!context.CurrentState) throw std::logic_error("runs no state");
    if (!context.CurrentState->Update) throw std::logic_error(context.CurrentState->Name() + " has no UpdateStateNode");
    context.CurrentState->Update->Execute(entity);
}

}   // namespace Systems
