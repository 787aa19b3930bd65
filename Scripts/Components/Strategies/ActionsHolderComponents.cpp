/*
 * Runs the actions that are listed under an identifier, in the order of the rows, and does nothing
 * when no row matches. The synchronous holders work directly on their own lists and guard each
 * action separately. The asynchronous ones copy the matching rows into a task and do not use that
 * guard. ActionsExecuteHelperComponent passes one call on to the synchronous holders of its
 * entity.
 */
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>

namespace Components {

using foundation::Task;

template <class Action> FieldTable ActionsToIdentifier<Action>::Fields() {
    return foundation::TableOf<&ActionsToIdentifier::ID, &ActionsToIdentifier::Actions>();
}

namespace {

// An action that fails costs neither the next one nor whatever the caller does afterwards, such as a death.
template <class Step> void RunGuarded(const Entity& owner, std::int32_t id, const ActionBluePrint& action, Step step) {
    try {
        step();
    } catch (...) {
        foundation::Log::CurrentExceptionOnce(owner.NameInLog() + ": " + std::string(action->GetTypeRecord().name) +
                                              " under " + VOSKDebug::NameOf(id));
    }
}

}   // namespace

FieldTable BaseActionsHolderComponent::Fields() { return foundation::TableOf<&BaseActionsHolderComponent::Actions>(); }

void BaseActionsHolderComponent::ExecuteAction(std::int32_t id, Entity* entity) {
    Entity& target = entity ? *entity : *Owner;
    // This walks the list itself and not a copy, so an action must not add or remove rows of this
    // holder while it runs.
    for (const auto& row : Actions)
        if (row.ID == id)
            for (const auto& action : row.Actions) RunGuarded(*Owner, id, action, [&] { action->Action(target); });
}

// ---- with predicates --------------------------------------------------------------------------------

FieldTable BaseActionsWithPredicateHolderComponent::ActionWithPredicate::Fields() {
    return foundation::TableOf<&ActionWithPredicate::Predicates, &ActionWithPredicate::Action>();
}

FieldTable BaseActionsWithPredicateHolderComponent::Fields() {
    return foundation::TableOf<&BaseActionsWithPredicateHolderComponent::Actions>();
}

void BaseActionsWithPredicateHolderComponent::ExecuteAction(std::int32_t id, Entity* entity) {
    Entity& target = entity ? *entity : *Owner;
    for (const auto& row : Actions)
        if (row.ID == id)
            for (const auto& [predicates, action] : row.Actions)
                RunGuarded(*Owner, id, action, [&] {
                    // The predicates are tested just before their own action, so an earlier action
                    // of the row can change the outcome. Being inside the guard, a predicate that
                    // throws skips this action alone.
                    if (AreAllReady(predicates, &target, nullptr)) action->Action(target);
                });
}

// ---- asynchronous -----------------------------------------------------------------------------------

namespace {

using Rows = std::vector<ActionsToIdentifier<AsyncActionBluePrint>>;

// Returns copies, since the component may be gone by the time the first action has ended.
Rows RowsOf(const Rows& all, std::int32_t id) {
    Rows rows;
    std::ranges::copy_if(all, std::back_inserter(rows), [id](const auto& row) { return row.ID == id; });
    return rows;
}

// The rows are taken by value and so live in the coroutine's frame, which keeps the references in
// the loops valid across each co_await.
Task<> RunAtOnce(Rows rows, AliveEntity to, AliveEntity from) {
    for (const auto& row : rows) {
        std::vector<Task<>> running;
        for (const auto& action : row.Actions) running.push_back(action->ActionAsync(to, from));
        co_await foundation::WhenAll(std::move(running));
    }
}

Task<> RunInTurn(Rows rows, AliveEntity to, AliveEntity from) {
    for (const auto& row : rows)
        for (const auto& action : row.Actions) co_await action->ActionAsync(to, from);
}

}   // namespace

FieldTable AsyncBaseActionsHolderComponent::Fields() {
    return foundation::TableOf<&AsyncBaseActionsHolderComponent::Actions>();
}

// This is not a coroutine itself: the rows are copied during the call, so later changes to Actions
// do not affect the task. Unlike the synchronous holders, it does not replace an empty target with
// the owner.
Task<> AsyncBaseActionsHolderComponent::ExecuteAction(std::int32_t id, AliveEntity to, AliveEntity from) {
    return RunAtOnce(RowsOf(Actions, id), to, from);
}
Task<> AsyncBaseActionsHolderComponent::ExecuteActionSequentialy(std::int32_t id, AliveEntity to, AliveEntity from) {
    return RunInTurn(RowsOf(Actions, id), to, from);
}

// ---- all holders of an entity -----------------------------------------------------------------------

void ActionsExecuteHelperComponent::AfterInit() {
    // The interface is not derived from BaseComponent, hence the dynamic_cast. Asynchronous
    // holders have another interface and are passed over.
    Owner->ForEachComponent([this](BaseComponent& component) {
        if (auto* const holder = dynamic_cast<IActionsHolderComponent*>(&component))
            actionsHolders.emplace_back(holder, &component);
    });
}

// A null entity is passed on as it is, and the holders shown here then act on their own owner.
void ActionsExecuteHelperComponent::ExecuteAction(std::int32_t id, Entity* entity) {
    for (const auto& holder : actionsHolders) holder->ExecuteAction(id, entity);
}

}   // namespace Components
