// Effects that designers set, run by the name of the occasion:
//
//     {"type": "ActionsHolderComponent", "values": {"Actions": [
//         {"ID": "Death", "Actions": [{"type": "GlobalFXAction", "values": {"FXIdentifier": "DeathPoof"}}]}]}}
//
//     entity.GetComponent<ActionsHolderComponent>()->ExecuteAction(Identifiers::Death);
//
// A name may stand there several times, or not at all.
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
    virtual void ExecuteAction(std::int32_t id, Entity* entity = nullptr) = 0;   // without an entity, on its own
};

class ActionsHolderComponent final : public BaseComponent, public IActionsHolderComponent {
public:
    static FieldTable Fields();
    void ExecuteAction(std::int32_t id, Entity* entity = nullptr) override;

    std::vector<ActionsToIdentifier<ActionBluePrint>> Actions;
};

// Each of its actions runs only if its own predicates agree.
class ActionsWithPredicateHolderComponent final : public BaseComponent, public IActionsHolderComponent {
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

// Actions that take their time.
class AsyncActionsHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Task<> ExecuteAction(std::int32_t id, AliveEntity to,
                                     AliveEntity from = {});   // those of a row at once
    foundation::Task<> ExecuteActionSequentialy(std::int32_t id, AliveEntity to, AliveEntity from = {});

    std::vector<ActionsToIdentifier<AsyncActionBluePrint>> Actions;
};

// Runs a name on all holders that its entity had when it was initialised.
class ActionsExecuteHelperComponent final : public BaseComponent {
public:
    void AfterInit() override;
    void ExecuteAction(std::int32_t id, Entity* entity = nullptr);

private:
    std::vector<foundation::InterfaceRef<IActionsHolderComponent>> actionsHolders;
};

}   // namespace Components
