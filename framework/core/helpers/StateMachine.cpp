#include "framework/core/helpers/StateMachine.h"

#include "framework/core/World.h"

#include <utility>

namespace VOSKFramework::Core {

void BaseFSMState::EndState() { stateMachine.NextState(); }
bool BaseFSMState::IsCurrentState() const { return stateMachine.CurrentState() == StateID(); }

StateMachine::StateMachine(Entity& owner, bool isUpdatedByHand)
    : owner(owner), world(*owner.World), isUpdatedByHand(isUpdatedByHand) {
    if (!isUpdatedByHand) world.GlobalUpdateSystem.Register<IUpdatable>(*this, &owner, true);
}

StateMachine::~StateMachine() {
    if (!isUpdatedByHand) world.GlobalUpdateSystem.Register<IUpdatable>(*this, &owner, false);
}

void StateMachine::AddState(std::unique_ptr<BaseFSMState> state) {
    const int id = state->StateID();
    states[id] = std::move(state);
}

void StateMachine::AddTransition(int fromState, std::unique_ptr<ITransition> transition) {
    transitions[fromState].push_back(std::move(transition));
}

BaseFSMState* StateMachine::Find(int state) const {
    const auto found = states.find(state);
    return found == states.end() ? nullptr : found->second.get();
}

void StateMachine::ChangeState(int state) {
    if (state == 0) previousState = std::exchange(currentState, 0);
    changes.push(state);
}

void StateMachine::NextState() {
    for (const auto& transition : transitions[currentState])
        if (transition->IsReady()) return ChangeState(transition->ToState());
    if (const auto* const state = Find(currentState)) ChangeState(state->NextStateID);
}

void StateMachine::UpdateLocal() {
    if (!changes.empty()) {
        const int next = changes.front();
        changes.pop();
        if (auto* const left = Find(currentState)) left->Exit(owner);
        if (auto* const entered = Find(next)) {
            previousState = std::exchange(currentState, next);
            entered->Enter(owner);
        }
    }
    if (auto* const state = Find(currentState)) state->Update(owner);
}

}   // namespace VOSKFramework::Core
