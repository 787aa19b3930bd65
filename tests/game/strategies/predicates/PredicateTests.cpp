/*
 * Checks the conditions and actions that designers attach to entities as JSON. Small test
 * predicates and actions write to `marks` when they are called, so the order of the characters
 * shows what ran, in which order and for whom. The tests read components from JSON, ask or execute
 * them, and compare the marks and the log. They cover the game's own predicates, lists that stop
 * early or get packed, failures that must not spread, and async actions that overlap or follow
 * each other.
 */
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/game/strategies/GraphTest.h"

namespace Strategies {
namespace {

using foundation::Json;

// Predicates and actions that record their calls in `marks`.
struct MarkPredicate final : PredicateOf<MarkPredicate> {
    // Only isReady can be set from JSON; isInited tells whether Init was called.
    static FieldTable Fields() { return foundation::TableOf<&MarkPredicate::isReady>(); }
    bool IsReady(Entity*, Entity*) const override {
        // Reading a predicate from data has to call Init before anyone asks it.
        EXPECT_TRUE(isInited);
        marks += isReady ? "+" : "-";
        return isReady;
    }
    void Init() override { isInited = true; }
    bool isReady = true, isInited = false;
};
struct FailingPredicate final : PredicateOf<FailingPredicate> {
    static FieldTable Fields() { return {}; }
    bool IsReady(Entity*, Entity*) const override { throw std::runtime_error("a broken predicate"); }
};
struct MarkAction final : ActionOf<MarkAction> {
    static FieldTable Fields() { return foundation::TableOf<&MarkAction::text>(); }
    // Adds the entity's ID, which shows for whom it ran. Without a text from JSON, the ID is all
    // it leaves.
    void Action(Entity& entity) const override { marks += text + entity.ID; }
    std::string text;
};
struct FailingAction final : ActionOf<FailingAction> {
    static FieldTable Fields() { return {}; }
    void Action(Entity&) const override { throw std::runtime_error("a broken action"); }
};
// Opens a bracket and closes it one frame later. Two that overlap give "(())", two in turn give
// "()()".
struct SlowAction final : AsyncActionOf<SlowAction> {
    foundation::Task<> ActionAsync(AliveEntity, AliveEntity) const override {
        marks += "(";
        co_await foundation::NextFrame();
        marks += ")";
    }
};

class PredicateTest : public GraphTest {
protected:
    // Returns the same component, so a call can follow directly on the one that adds it.
    template <class T> T& Read(T& component, std::string_view json) {
        foundation::ReadValue(Json::parse(json), component, foundation::Where("test"));
        return component;
    }
    // Reads a new predicate on each call, so nothing carries over from one check to the next. The
    // target may be null, and the second entity always is.
    bool IsReady(std::string_view predicate, Entity* target = nullptr) {
        PredicateBluePrint read;
        Read(read, predicate);
        return read->IsReady(target, nullptr);
    }
};

TEST_F(PredicateTest, PredicatesTestThePlayerAndTheTarget) {
    WriteFile("identifiers.json", R"({"WeaponIdentifier": ["Saw"]})");
    // Makes the assets anew now that the file is written, so that its names are known when the
    // predicates are read.
    assets.emplace(folder);
    Entity& player = Entity::Get("Player").Init();
    player.AddComponent<PlayerEnergyComponent>().SetValue(30);
    player.AddComponent<PlayTimeInfoComponent>().SetPlayTime(60);
    Entity& ability = Entity::Get("Ability").Init();
    constexpr std::string_view enoughEnergy = R"("PlayerHasEnoughEnergyPredicate")";
    // An ability without a cost component counts as affordable. With a cost of 31 against 30
    // energy it no longer does.
    EXPECT_TRUE(IsReady(enoughEnergy, &ability));
    ability.AddComponent<EnergyCostComponent>().SetValue(31);
    EXPECT_FALSE(IsReady(enoughEnergy, &ability));

    // The two limits differ: 30 energy is enough for a value of 30, but a play time of 60 is not
    // more than 60.
    EXPECT_TRUE(IsReady(R"({"type": "PlayerHasEnoughEnergyValuePredicate", "values": {"value": 30}})"));
    EXPECT_FALSE(IsReady(R"({"type": "PlayTimeMoreThenPredicate", "values": {"value": 60}})"));
    EXPECT_FALSE(
        IsReady(R"({"type": "PlayerHasEnoughGoldValuePredicate", "values": {"value": 0}})"));   // no such component

    constexpr std::string_view lacksTag =
        R"({"type": "HasComponentPredicate", "values": {"entityShouldContain": "NotContain", "Index": "AbilityInProgressTagComponent"}})";
    EXPECT_TRUE(IsReady(lacksTag, &ability));
    ability.AddComponent<AbilityInProgressTagComponent>();
    EXPECT_FALSE(IsReady(lacksTag, &ability));
    // Without a target there is nothing that could contain the tag, so "NotContain" holds.
    EXPECT_TRUE(IsReady(lacksTag));
    EXPECT_FALSE(IsReady(R"("IsAbilityNotInProgressPredicate")", &ability));
    // IsFalsePredicate turns the answer of its inner predicate around, and
    // QuestManualStartPredicate is not ready.
    EXPECT_TRUE(IsReady(R"({"type": "IsFalsePredicate", "values": {"predicate": "QuestManualStartPredicate"}})"));

    constexpr std::string_view hasSaw =
        R"({"type": "TowerHasNeededWeaponPredicate", "values": {"weaponIdentifier": "Saw"}})";
    Entity& saw = Entity::Get("Saw").Init();
    saw.AddComponent<TowerPartTagComponent>();
    saw.AddComponent<WeaponTagComponent>().WeaponId = {Identifiers::Saw};
    EXPECT_TRUE(IsReady(hasSaw));
    // A dead weapon no longer counts, although its entity and its identifier are still there.
    saw.AddComponent<IsDeadTagComponent>();
    EXPECT_FALSE(IsReady(hasSaw));
}

TEST_F(PredicateTest, ASetEndsAtTheFirstThatIsNotReadyAndCanBePacked) {
    PredicatesComponent set;
    // An empty set has nothing that could refuse, so it is ready.
    EXPECT_TRUE(set.IsReady(nullptr, nullptr));
    Read(
        set,
        R"({"Predicates": ["MarkPredicate", {"type": "MarkPredicate", "values": {"isReady": false}}, "MarkPredicate"]})");
    EXPECT_FALSE(set.IsReady(nullptr, nullptr));
    // The third predicate leaves no mark, because the second one already decided.
    EXPECT_EQ(marks, "+-");

    // Packs the predicates into savePredicates, from which AfterSync builds them again. Only that
    // field is copied, so the answers of the copy come from the packed form alone.
    set.BeforeSync();
    PredicatesComponent copy;
    copy.AfterSync();   // nothing was packed into it
    copy.savePredicates = set.savePredicates;
    copy.AfterSync();
    EXPECT_FALSE(copy.IsReady(nullptr, nullptr));
    EXPECT_EQ(marks, "+-+-");
    // Data that was cut short must throw and not give a shorter set.
    copy.savePredicates.pop_back();
    EXPECT_THROW(copy.AfterSync(), foundation::DataError);
}

TEST_F(PredicateTest, ASetThatIsRemovedAndAddedAgainKeepsItsPredicates) {
    Entity& unit = Entity::Get("Unit").Init();
    // The reference keeps the component alive while no entity holds it, so the same object can be
    // added again.
    const foundation::Ref<PredicatesComponent> set =
        &Read(unit.AddComponent<PredicatesComponent>(), R"({"Predicates": ["QuestManualStartPredicate"]})");
    unit.RemoveComponent<PredicatesComponent>();
    // Not ready means that the predicate is still there, since an empty set would be ready.
    EXPECT_FALSE(unit.AddComponent(set).IsReady(nullptr, nullptr));
}

TEST_F(PredicateTest, APredicateOnAnIdentifierNeedsOne) {
    // Each of these is written without its identifier. That has to be an error in the data, not a
    // predicate that quietly answers no.
    for (const char* const predicate :
         {R"("IsNeededStatePredicate")", R"("TowerHasNeededWeaponPredicate")", R"("IsHaveTimerPredicate")"})
        EXPECT_THROW(IsReady(predicate), foundation::DataError) << predicate;
}

TEST_F(PredicateTest, ActionsRunByIdentifierInListOrder) {
    WriteFile("identifiers.json", R"({"ActionIdentifier": ["Death", "Upgrade"]})");
    assets.emplace(folder);
    // Not initialised until all three components are on it.
    Entity& unit = Entity::Get("U");
    // Two rows share the ID "Death". Both must run, in the order of the list, and the row between
    // them must not.
    Read(unit.AddComponent<ActionsHolderComponent>(), R"({"Actions": [
        {"ID": "Death", "Actions": [{"type": "MarkAction", "values": {"text": "1"}}, {"type": "MarkAction", "values": {"text": "2"}}]},
        {"ID": "Upgrade", "Actions": [{"type": "MarkAction", "values": {"text": "no"}}]},
        {"ID": "Death", "Actions": [{"type": "MarkAction", "values": {"text": "3"}}]}]})");
    // An action without predicates always runs. The second is held back by a predicate that is not
    // ready, and the third runs after its predicate has marked "+".
    Read(unit.AddComponent<ActionsWithPredicateHolderComponent>(), R"({"Actions": [{"ID": "Death", "Actions": [
        {"Action": {"type": "MarkAction", "values": {"text": "4"}}},
        {"Predicates": ["QuestManualStartPredicate"], "Action": {"type": "MarkAction", "values": {"text": "no"}}},
        {"Predicates": ["MarkPredicate"], "Action": {"type": "MarkAction", "values": {"text": "5"}}}]}]})");
    unit.AddComponent<ActionsExecuteHelperComponent>();
    unit.Init();
    // One call reaches both holders, the plain one first: 1, 2 and 3 come from it, then 4, "+" and
    // 5 from the one with predicates.
    unit.GetComponent<ActionsExecuteHelperComponent>()->ExecuteAction(Identifiers::Death);
    EXPECT_EQ(marks, "1U2U3U4U+5U");
}

TEST_F(PredicateTest, AFailingPredicateIsReportedOnceAndNotReady) {
    PredicatesComponent predicates;
    Read(predicates, R"({"Predicates": ["FailingPredicate"]})");
    Entity& unit = Entity::Get("U").Init();
    // Each call answers "not ready" instead of throwing, but only the first one writes to the log.
    for (int i = 0; i < 3; ++i) EXPECT_FALSE(predicates.IsReady(&unit, nullptr));
    ASSERT_EQ(log.entries.size(), 1u);
    EXPECT_EQ(log.entries[0].Line(), "error: U: FailingPredicate: a broken predicate");
}

TEST_F(PredicateTest, AFailingActionIsReportedOnceAndCostsNoOther) {
    WriteFile("identifiers.json", R"({"ActionIdentifier": ["Death"]})");
    assets.emplace(folder);
    // The failing action comes first, so the mark of the second one shows that the rest of the row
    // still runs.
    constexpr std::string_view actions =
        R"({"Actions": [{"ID": "Death", "Actions": ["FailingAction", {"type": "MarkAction"}]}]})";
    constexpr std::string_view conditional =
        R"({"Actions": [{"ID": "Death", "Actions": [{"Action": "FailingAction"}, {"Action": "MarkAction"}]}]})";
    Entity& unit = Entity::Get("U").Init();
    // The container's name becomes part of the error text, next to the entity's ID.
    unit.AddComponent<ActorContainerID>().ID = "Troll";
    auto& plain = Read(unit.AddComponent<ActionsHolderComponent>(), actions);
    for (int i = 0; i < 3; ++i) plain.ExecuteAction(Identifiers::Death);
    // One "U" for each of the three runs, while the error is logged once.
    EXPECT_EQ(marks, "UUU");
    ASSERT_EQ(log.entries.size(), 1u);
    EXPECT_EQ(log.entries[0].Line(), "error: U (container Troll): FailingAction under Death: a broken action");
    // The holder with predicates must also go on after the failure, which adds a fourth "U".
    Read(unit.AddComponent<ActionsWithPredicateHolderComponent>(), conditional).ExecuteAction(Identifiers::Death);
    EXPECT_EQ(marks, "UUUU");
}

TEST_F(PredicateTest, AsyncActionsOfARowRunTogetherOrInTurn) {
    WriteFile("identifiers.json", R"({"ActionIdentifier": ["Death"]})");
    assets.emplace(folder);
    Entity& unit = Entity::Get("Unit").Init();
    auto& holder = Read(
        unit.AddComponent<AsyncActionsHolderComponent>(),
        R"({"Actions": [{"ID": "Death", "Actions": ["SlowAction", "SlowAction"]}, {"ID": "Death", "Actions": ["SlowAction"]}]})");
    // Starts the actions and does not wait for them; the frames below carry them on.
    holder.ExecuteAction(Identifiers::Death, &unit).Forget();
    // The entity ends while the first row still waits. The actions must finish anyway, including
    // the second row, which has not started yet.
    unit.Dispose();
    for (int i = 0; i < 4; ++i) Frame();
    // The two actions of the first row overlap, and the second row starts only after both are
    // done.
    EXPECT_EQ(marks, "(())()");
    marks.clear();
    Entity& other = Entity::Get("Other").Init();
    // The same kind of row, but each action now waits for the one before, so the brackets no
    // longer nest.
    Read(other.AddComponent<AsyncActionsHolderComponent>(),
         R"({"Actions": [{"ID": "Death", "Actions": ["SlowAction", "SlowAction"]}]})")
        .ExecuteActionSequentialy(Identifiers::Death, &other)
        .Forget();
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(marks, "()()");
}

}   // namespace
}   // namespace Strategies
