// Whole units: each fights by a graph from a file, with an ability that its predicates guard.
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/scene/Scene.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "game/strategies/components/StateContextComponent.h"
#include "tests/game/strategies/GraphTest.h"

#include <algorithm>

namespace Strategies {
namespace {

class BattleTest : public GraphTest {
protected:
    BattleTest() {
        WriteFile("identifiers.json", R"({"AbilityTypeIdentifier": ["FirstSkill"]})");
        WriteFile("containers/Enemy.json",
                  R"({"components": ["EnemyTagComponent", {"type": "HealthComponent", "values": {"baseValue": 25}}],
            "systems": ["HealthSystem"]})");
        // Two guards sit on the ability: it may not be in progress, and its target must carry
        // EnemyTagComponent. The first test uses the former to hold back a fighter that has a
        // target in range.
        WriteFile("containers/Strike.json", R"({"components": ["AbilityTagComponent", "AbilityOwnerComponent",
            {"type": "AbilityPredicateComponent", "values": {
                "AbilityPredicates": {"Predicates": ["IsAbilityNotInProgressPredicate"]},
                "TargetPredicates": {"Predicates": [{"type": "HasComponentPredicate", "values": {"Index": "EnemyTagComponent"}}]}}}],
            "systems": ["DamageAbilitySystem"]})");
        WriteFile("containers/Fighter.json", R"({"components": [
            {"type": "AIStrategyComponent", "values": {"baseStrategy": "Fight", "manualStart": true}},
            {"type": "AbilitiesByTypeHolderComponent", "values": {
                "TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Strike"}]}},
            "CurrentAttackTargetComponent", "CountersHolderComponent", "DamageComponent"],
            "systems": ["CountersHolderSystem", "WeaponAbilitySystem", "AINPCSystem"]})");
        // A decision goes from start to has, then to strike if the current target is alive,
        // otherwise to find. A search without a result skips the strike. All ways end in a rest of
        // 0.2 s, two frames of 0.1 s, before the chain completes and the next decision can look at
        // the target again.
        Write("Fight", R"({
            "start": {"type": "StartDecision", "values": {"startDecision": "has"}},
            "has": {"type": "IsEntityAliveAndNotDead", "values": {"AdditionalNode": "target", "Positive": "strike", "Negative": "find"}},
            "find": {"type": "TrySetCurrentAttackTargetInRange", "values": {
                "Filter": "enemies", "FromPosition": "here", "AttackDistance": "range", "Positive": "strike", "Negative": "rest"}},
            "strike": {"type": "ExecuteAbilityByType", "values": {"TypeId": "first", "Target": "target", "Next": "rest"}},
            "rest": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "pause", "Next": "end"}},
            "end": "CompleteFinalNode",
            "target": "CurrentAttackTargetComponentGetCurrentTarget", "here": "GetPositionRunhostNode",
            "enemies": {"type": "GetEntitiesFilterNode", "values": {
                "Include": ["EnemyTagComponent"], "Exclude": ["IsDeadTagComponent"], "ForceUpdate": true}},
            "first": {"type": "IdentifierNode", "values": {"Identifier": "FirstSkill"}},
            "range": {"type": "FloatNode", "values": {"SetValue": 5}}, "pause": {"type": "FloatNode", "values": {"SetValue": 0.2}}})");
        // Must come after the last write, since Assets sees the folder as it is when built. Place
        // uses assets directly, without the check that Load makes, so it has to exist by then.
        assets.emplace(folder);
    }

    Entity& Place(std::string_view container, float x) {
        auto& actor = scene.Create(std::string(container)).Add<Runhost::Actor>();
        actor.GetTransform().SetPosition({x, 0, 0});
        return actor.InjectContainer(assets->Load<EntityContainer>(container)).Init();
    }
    static float HealthOf(const Entity& enemy) { return enemy.GetComponent<HealthComponent>()->Value(); }
};

TEST_F(BattleTest, AUnitPicksATargetAndFightsItToTheEnd) {
    // The range is 5, so from 0 the enemy at 4 can be picked and the one at 6 can't.
    Entity &fighter = Place("Fighter", 0), &near = Place("Enemy", 4), &far = Place("Enemy", 6);
    Frame();
    EXPECT_EQ(HealthOf(near), 25);
    fighter.Command(ForceStartAICommand());
    Frame();
    // Picking a target and striking it fit in the first frame after the start; the hit takes 10 of
    // 25.
    EXPECT_EQ(HealthOf(near), 15);

    Entity& strike =
        *fighter.GetComponent<AbilitiesByTypeHolderComponent>()->TypeIndexToAbility.Find(Identifiers::FirstSkill);
    strike.AddComponent<AbilityInProgressTagComponent>();
    // Five frames are 0.5 s, longer than the rest of 0.2 s, so without the tag the fighter would
    // have struck again.
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(HealthOf(near), 15);
    strike.RemoveComponent<AbilityInProgressTagComponent>();

    for (int i = 0; i < 20; ++i) Frame();
    EXPECT_TRUE(near.ContainsMask<IsDeadTagComponent>());
    EXPECT_EQ(HealthOf(far), 25);   // out of range

    Entity& next = Place("Enemy", 2);
    // The new enemy is alive and in range, so it keeps its 25 only if the stop command works.
    fighter.Command(ForceStopAICommand());
    for (int i = 0; i < 5; ++i) Frame();
    EXPECT_EQ(HealthOf(next), 25);
}

TEST_F(BattleTest, FiftyUnitsShareOneGraph) {
    std::vector<Entity*> fighters, enemies;
    for (int i = 0; i < 50; ++i) {
        // Pairs stand 100 apart and the range is 5, so a search finds just the fighter's own
        // enemy, 1 away.
        fighters.push_back(&Place("Fighter", 100.f * static_cast<float>(i)));
        enemies.push_back(&Place("Enemy", 100.f * static_cast<float>(i) + 1));
    }
    // Fighter 7 at 700 starts with the enemy at 901. The graph asks whether a target is alive, not
    // how far it is, so it strikes there first and must then search and find the enemy at 701.
    fighters[7]->GetComponent<CurrentAttackTargetComponent>()->CurrentTarget = enemies[9];
    for (Entity* const fighter : fighters) fighter->Command(ForceStartAICommand());
    for (int i = 0; i < 200; ++i) Frame();
    EXPECT_TRUE(
        std::ranges::all_of(enemies, [](const Entity* enemy) { return enemy->ContainsMask<IsDeadTagComponent>(); }));
    // The graphs may be in the middle of a rest when their fighters go; one more frame shows
    // whether a leftover wait still reaches for them.
    for (Entity* const fighter : fighters) fighter->Dispose();
    Frame();
    EXPECT_FALSE(log.Has(foundation::Log::Level::Error, ""));
}

}   // namespace
}   // namespace Strategies
