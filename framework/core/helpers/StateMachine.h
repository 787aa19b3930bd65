// States of one entity, of which one runs at a time. A change waits for the next update. State 0 is none.
//
//     StateMachine machine(entity);
//     machine.AddState(std::make_unique<PatrolState>(machine, chaseState));   // the chase follows a patrol
//     machine.AddTransition(patrolState, std::make_unique<IsTired>());        // unless this is ready
//     machine.ChangeState(patrolState);
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/updates/Updates.h"

#include <memory>
#include <queue>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Core {

class StateMachine;

/// [VOSK, FSM] Base of one state of a StateMachine, with hooks for entering, updating and leaving it.
class BaseFSMState {
public:
    BaseFSMState(StateMachine& stateMachine, int nextStateID) : NextStateID(nextStateID), stateMachine(stateMachine) {}
    virtual ~BaseFSMState() = default;

    virtual int StateID() const = 0;
    virtual void Enter(Entity& entity) = 0;
    virtual void Exit(Entity& entity) = 0;
    virtual void Update(Entity& entity) = 0;

    const int NextStateID;

protected:
    void EndState();
    bool IsCurrentState() const;

private:
    StateMachine& stateMachine;
};

class ITransition {
public:
    virtual ~ITransition() = default;
    virtual int ToState() const = 0;
    virtual bool IsReady() const = 0;
};

/// [VOSK, FSM] Runs one state of an entity at a time; a change of state takes effect at the next update.
class StateMachine final : public IUpdatable {
public:
    explicit StateMachine(Entity& owner, bool isUpdatedByHand = false);
    ~StateMachine();   // before its owner's world
    StateMachine(const StateMachine&) = delete;

    void AddState(std::unique_ptr<BaseFSMState> state);
    void AddTransition(int fromState, std::unique_ptr<ITransition> transition);

    void ChangeState(int state);
    void NextState();   // by the first transition that is ready, or where the state leads
    void UpdateLocal() override;

    int CurrentState() const { return currentState; }
    int PreviousState() const { return previousState; }

private:
    BaseFSMState* Find(int state) const;

    Entity& owner;
    World& world;
    const bool isUpdatedByHand;
    int currentState = 0, previousState = 0;
    std::unordered_map<int, std::unique_ptr<BaseFSMState>> states;
    std::unordered_map<int, std::vector<std::unique_ptr<ITransition>>> transitions;
    std::queue<int> changes;
};

}   // namespace VOSKFramework::Core
