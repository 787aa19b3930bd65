// Designer actions, listed under identifiers and run by identifier:
//
//     {"type": "ActionsHolderComponent", "values": {"Actions": [
//         {"ID": "Death", "Actions": [{"type": "GlobalFXAction", "values": {"FXIdentifier": "DeathPoof"}}]}]}}
//
//     entity.GetComponent<ActionsHolderComponent>()->ExecuteAction(Identifiers::Death);
//
// An identifier may have several rows, or none. A component with another set of actions derives from one of the bases.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

template <class Action> struct ActionsToIdentifier {
    static FieldTable Fields();
    foundation::Needed<ActionIdentifier> ID;
    std::vector<Action> Actions;
};

class IActionsHolderComponent {
public:
    virtual void ExecuteAction(std::int32_t id, Entity* entity = nullptr) = 0;   // without an entity, on the owner
};

class IAsyncActionsHolderComponent {
public:
    virtual foundation::Task<> ExecuteAction(std::int32_t id, AliveEntity to, AliveEntity from = {}) = 0;
};

class BaseActionsHolderComponent : public BaseComponent, public IActionsHolderComponent {
public:
    static FieldTable Fields();
    void ExecuteAction(std::int32_t id, Entity* entity = nullptr) override;

    std::vector<ActionsToIdentifier<ActionBluePrint>> Actions;
};

/// [Action, Holder] Actions that systems and graphs run by identifier, for example on a hit or a death.
class ActionsHolderComponent final : public BaseActionsHolderComponent {};

/// [Action, Predicates, Holder] The base of holders that run each action only if its own predicates are ready.
class BaseActionsWithPredicateHolderComponent : public BaseComponent, public IActionsHolderComponent {
public:
    struct ActionWithPredicate {
        static FieldTable Fields();
        std::vector<PredicateBluePrint> Predicates;
        foundation::Needed<ActionBluePrint> Action;
    };

    static FieldTable Fields();
    void ExecuteAction(std::int32_t id, Entity* entity = nullptr) override;

    std::vector<ActionsToIdentifier<ActionWithPredicate>> Actions;
};

/// [Action, Predicates, Holder] Conditional actions that a container lists by identifier.
class ActionsWithPredicateHolderComponent final : public BaseActionsWithPredicateHolderComponent {};

class AsyncBaseActionsHolderComponent : public BaseComponent, public IAsyncActionsHolderComponent {
public:
    static FieldTable Fields();
    // Starts the actions of a row together, and awaits them all before the next row.
    foundation::Task<> ExecuteAction(std::int32_t id, AliveEntity to, AliveEntity from = {}) override;
    foundation::Task<> ExecuteActionSequentialy(std::int32_t id, AliveEntity to, AliveEntity from = {});

    std::vector<ActionsToIdentifier<AsyncActionBluePrint>> Actions;
};

/// [Action, Holder] Actions that last several frames; the caller awaits them by identifier.
class AsyncActionsHolderComponent final : public AsyncBaseActionsHolderComponent {};

// Runs an identifier on every action holder that its entity had when it was initialised.
class ActionsExecuteHelperComponent final : public BaseComponent {
public:
    void AfterInit() override;
    void ExecuteAction(std::int32_t id, Entity* entity = nullptr);

private:
    std::vector<foundation::InterfaceRef<IActionsHolderComponent>> actionsHolders;
};

}   // namespace Components
