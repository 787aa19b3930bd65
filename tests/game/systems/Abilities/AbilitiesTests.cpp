/*
 * Sends commands to ability entities and compares what happened with an ordered list of strings.
 * Containers, identifiers and prefabs are JSON texts written before Begin(); Spawn, SpawnActor or
 * Fill then builds entities from them. A predicate and a few small systems defined here append to
 * the shared list when the game code calls them, so one expectation covers both which calls came
 * and their order. Links such as an ability's owner are either set up by the holder under test or
 * assigned by hand where no holder takes part.
 */
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Fields.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using foundation::HashOfName;
using testing::ElementsAre;

namespace {

// Being global, the list outlives a single test. Within a test it keeps growing unless cleared, so
// a later expectation may repeat the earlier entries.
std::vector<std::string> happened;   // in this test, in order

// Records each call and returns the configured answer.
class AnswerPredicate final : public PredicateOf<AnswerPredicate> {
public:
    // Lets the JSON of a container set these members by name; one that is left out keeps its
    // default.
    static foundation::FieldTable Fields() {
        return foundation::TableOf<&AnswerPredicate::name, &AnswerPredicate::answer>();
    }
    // A null entity is written as "none". That is a normal case: the ability predicates are asked
    // without an owner, which gives for example "ability of Willing for none".
    bool IsReady(Entity* target, Entity* owner) const override {
        happened.push_back(name + " of " + (target ? target->ID : "none") + " for " + (owner ? owner->ID : "none"));
        return answer;
    }
    std::string name;
    // Refusal is the default, and the weapon test relies on it: its predicate is given only a
    // name.
    bool answer = false;
};

// Gives an entity an ability that only leaves a trace. The base class takes the commands and
// decides whether Execute is reached, so an entry from here means that no predicate stood in the
// way.
class NotingAbilitySystem final : public SystemOf<NotingAbilitySystem, Systems::BaseAbilitySystem> {
public:
    // Owner is the entity carrying this system, that is the ability itself; the unnamed first
    // argument is not recorded.
    void Execute(Entity*, Entity* target, bool enable) override {
        happened.push_back(Owner->ID + (enable ? " on " : " off ") + (target ? target->ID : "none"));
    }
};

// Records the commands that a weapon and its carrier receive.
class ListeningSystem final : public SystemOf<ListeningSystem, BaseSystem, IReactCommand<AbilityWasExecutedCommand>,
                                              IReactCommand<AfterCommand<ExecuteAbilityByTypeCommand>>,
                                              IReactCommand<WeaponExecutedAbilityCommand>> {
public:
    void CommandReact(const AbilityWasExecutedCommand&) override { happened.push_back("report to " + Owner->ID); }
    void CommandReact(const AfterCommand<ExecuteAbilityByTypeCommand>&) override {
        happened.push_back("notice to " + Owner->ID);
    }
    // Has the same wording as the AfterCommand reaction, so the list shows who got a notice but
    // not which of the two commands brought it.
    void CommandReact(const WeaponExecutedAbilityCommand&) override { happened.push_back("notice to " + Owner->ID); }
};

class AbilitiesTest : public GameTest {
protected:
    // GoogleTest builds a new fixture for each test, so each one starts with an empty list.
    AbilitiesTest() { happened.clear(); }

    Entity& NewEntity(const std::string& name) { return Entity::Get(name).Init(); }
};

// One row of the table below: the container to fill, the command sent to it and everything that
// may be recorded. The container's name also labels a failure.
struct Gate {
    std::string predicates;
    // The rows fill it by position: target, owner, whether to switch on, and a last flag that
    // makes the ability run without asking its predicates.
    ExecuteAbilityCommand command;
    std::vector<std::string> expected;
};

// The sets are asked in the order target, ability, owner, and the first refusal ends the attempt:
// Shut leaves one entry, Tired all three but no execution. Switching off, or setting the command's
// last flag, asks none of them, so Shut then executes. The report follows only after an execution.
TEST_F(AbilitiesTest, RunsWhenAllItsPredicatesAgree) {
    using foundation::Json;
    // Puts one predicate into each of the three sets, named after its set, so that a refusal can
    // be placed at a chosen step and recognised in the list.
    const auto answering = [](bool target, bool ability, bool owner) {
        const auto set = [](const char* name, bool answer) {
            const Json predicate{{"type", "AnswerPredicate"}, {"values", {{"name", name}, {"answer", answer}}}};
            return Json{{"Predicates", Json::array({predicate})}};
        };
        const Json values{{"TargetPredicates", set("target", target)},
                          {"AbilityPredicates", set("ability", ability)},
                          {"AbilityOwnerPredicates", set("owner", owner)}};
        const Json component{{"type", "AbilityPredicateComponent"}, {"values", values}};
        return Json{{"components", Json::array({component})}}.dump();
    };
    const std::string_view plain = R"({"components": ["AbilityTagComponent"]})";
    // Has no predicate component at all, which must count as agreement.
    Write("containers/Free", plain);
    Write("containers/Willing", plain, answering(true, true, true));
    Write("containers/Shut", plain, answering(false, true, true));
    Write("containers/Tired", plain, answering(true, true, false));
    Begin();
    Entity &unit = NewEntity("unit"), &prey = NewEntity("prey");

    // The roles differ by set: the target's predicate sees the prey with the ability as owner,
    // while the owner's predicate examines the unit and gets the prey in the second place.
    const std::string target = "target of prey for ", ability = "ability of ", owner = "owner of unit for prey";
    const Gate gates[] = {
        {"Free", {&prey, &unit, true}, {"Free on prey", "report to Free"}},
        {"Willing",
         {&prey, &unit, true},
         {target + "Willing", ability + "Willing for none", owner, "Willing on prey", "report to Willing"}},
        {"Shut", {&prey, &unit, true}, {target + "Shut"}},
        {"Tired", {&prey, &unit, true}, {target + "Tired", ability + "Tired for none", owner}},
        {"Shut", {&prey, &unit, true, true}, {"Shut on prey", "report to Shut"}},
        {"Shut", {&prey, &unit, false}, {"Shut off prey", "report to Shut"}},
    };
    for (const Gate& gate : gates) {
        // Cleared before filling, so anything recorded while the entity is built or initialised
        // would also break the comparison.
        happened.clear();
        Entity& entity = Fill(gate.predicates);
        entity.AddVoskSystem(new NotingAbilitySystem);
        entity.AddVoskSystem(new ListeningSystem);
        entity.Init().Command(gate.command);
        EXPECT_EQ(happened, gate.expected) << gate.predicates;
    }
}

// The notices tell of the attempt, not of its success: the only ability refuses, yet both the gun
// and its carrier hear of it.
TEST_F(AbilitiesTest, AWeaponReportsEachAttempt) {
    Write("containers/Shot", R"({"components": ["AbilityTagComponent", {"type": "AbilityPredicateComponent", "values":
        {"AbilityPredicates": {"Predicates": [{"type": "AnswerPredicate", "values": {"name": "no"}}]}}}]})");
    Write("containers/Gun",
          R"({"components": ["WeaponOwnerComponent", {"type": "AbilitiesByTypeHolderComponent", "values":
        {"TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Shot"}]}}],
        "systems": ["WeaponAbilitySystem"]})");
    Write("identifiers", R"({"AbilityTypeIdentifier": ["FirstSkill"]})");
    Begin();
    Entity& hero = NewEntity("hero");
    hero.AddVoskSystem(new ListeningSystem);
    Entity& gun = Spawn("Gun");
    gun.AddVoskSystem(new ListeningSystem);
    // The notice to the hero depends on this link, which is set by hand because nothing here picks
    // the gun up.
    gun.GetComponent<WeaponOwnerComponent>()->WeaponOwner = &hero;

    auto& abilities = *gun.GetComponent<AbilitiesByTypeHolderComponent>();
    Entity* const shot = abilities.TypeIndexToAbility.Find(HashOfName("FirstSkill"));
    // Shot has no InitOnAddAbilityTagComponent and is initialised all the same, unlike the
    // abilities of an AbilitiesHolderComponent in the next test.
    ASSERT_TRUE(shot && shot->IsInited);
    EXPECT_EQ(shot->GetComponent<AbilityOwnerComponent>()->AbilityOwner.Get(), &gun);
    shot->AddVoskSystem(new NotingAbilitySystem);

    // Shot has a noting system by now, so a missing "Shot on none" proves that the refusal held.
    gun.Command(ExecuteAbilityByTypeCommand{.TypeIndex = HashOfName("FirstSkill"), .Enable = true});
    EXPECT_THAT(happened, ElementsAre("no of Shot for none", "notice to Gun", "notice to hero"));

    happened.clear();
    // No ability is registered under 5, so the command ends in a log entry and not even a notice
    // is sent.
    gun.Command(ExecuteAbilityByTypeCommand{.TypeIndex = 5, .Enable = true});
    EXPECT_THAT(happened, ElementsAre());
    EXPECT_TRUE(IsLogged("Gun doesnt have ability with type 5"));

    // The gun owns the ability made for it, which must end with it.
    gun.Dispose();
    EXPECT_FALSE(IsAlive(shot));
}

// Follows one ability through the holder's states: available, active, put back, active again,
// removed. The index must list it under its container's name and its additional identifier only
// while it is active.
TEST_F(AbilitiesTest, AHolderIndexesActiveAbilitiesButNotAvailableOnes) {
    Write("identifiers", R"({"AdditionalAbilityIdentifier": ["Special"]})");
    Write("containers/Kick", R"({"components": ["AbilityTagComponent", "InitOnAddAbilityTagComponent",
        {"type": "AdditionalAbilityIndexComponent", "values": {"additionalAbilityIdentifiers": ["Special"]}}]})");
    Write("containers/Spell", R"({"components": ["AbilityTagComponent",
        {"type": "AdditionalAbilityIndexComponent", "values": {"additionalAbilityIdentifiers": ["Special"]}}]})");
    Write("containers/Hero", R"({"components": [
        {"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Kick", "Spell"]}}],
        "systems": ["AbilitiesSystem"]})");
    Begin();
    Entity& hero = Spawn("Hero");
    auto& holder = *hero.GetComponent<AbilitiesHolderComponent>();
    // Names are looked up by hash, both those of containers and the additional identifiers, so one
    // index serves "Kick" and "Special" alike.
    const auto find = [&](std::string_view name) { return holder.IndexToAbility.Find(HashOfName(name)); };
    Entity* const kick = find("Kick");
    // The tag InitOnAddAbilityTagComponent makes Kick active at once; Spell lacks it and waits,
    // uninitialised, among the available ones.
    ASSERT_TRUE(kick && kick->IsInited);
    EXPECT_EQ(find("Special"), kick);
    EXPECT_EQ(find("Spell"), nullptr);
    hero.Command(ExecuteAbilityByIDCommand{.AbilityIndex = 7, .Enable = true});
    EXPECT_TRUE(IsLogged("Hero doesnt have ability with index 7"));

    Entity& spell = *holder.AvailableAbilities.front().Get();
    EXPECT_FALSE(spell.IsInited);
    holder.ActivateAvailableAbility(spell);
    EXPECT_TRUE(spell.IsInited);
    EXPECT_EQ(find("Spell"), &spell);
    EXPECT_EQ(find("Special"), &spell);   // the last one has it

    // Putting back pauses the entity instead of disposing of it, so the same spell can be
    // activated again below.
    holder.RemoveToAvailableAbility(spell);
    EXPECT_TRUE(spell.IsPaused);
    EXPECT_EQ(find("Spell"), nullptr);
    // The shared identifier does not go back to kick, although kick is still active and carries it
    // too.
    EXPECT_EQ(find("Special"), nullptr);
    holder.ActivateAvailableAbility(spell);
    EXPECT_FALSE(spell.IsPaused);
    EXPECT_EQ(find("Spell"), &spell);
    // After the round trip the spell is listed twice, so code that walks this list must cope with
    // repeats.
    EXPECT_THAT(holder.GetAllAbilities().Items, ElementsAre(&spell, kick, &spell));

    holder.RemoveAbility(spell);
    EXPECT_FALSE(IsAlive(&spell));
    // After these frames the storage of the removed entity can be used again; the assertion on the
    // addresses makes sure that this really happened, as the last check would otherwise prove
    // nothing.
    RunFrames(3);
    Entity& newcomer = NewEntity("newcomer");   // in the place of the spell, which the holder still lists
    ASSERT_EQ(&newcomer, &spell);
    // The holder must end its own abilities without touching the newcomer, so an equal address is
    // not enough to identify an ability.
    hero.Dispose();
    EXPECT_FALSE(IsAlive(kick));
    EXPECT_TRUE(IsAlive(&newcomer));
}

// A composite has no ability system of its own and hands the command to its parts. The ordinary
// command reaches a part without a tag; the passive one reaches only parts tagged as passive.
TEST_F(AbilitiesTest, ACompositeExecutesItsParts) {
    Write("containers/Part", R"({"components": ["AbilityTagComponent", "InitOnAddAbilityTagComponent"]})");
    Write("containers/Whole", R"({"components": [{"type": "AbilitiesHolderComponent", "values":
        {"AbilitiesContainers": ["Part"]}}], "systems": ["AbilitiesSystem", "CompositeAbilitiesSystem"]})");
    Begin();
    Entity& whole = Spawn("Whole");
    Entity& part = *whole.GetComponent<AbilitiesHolderComponent>()->Abilities.front().Get();
    part.AddVoskSystem(new NotingAbilitySystem);
    whole.Command(ExecuteAbilityCommand{.Enabled = true});
    EXPECT_EQ(part.GetComponent<AbilityOwnerComponent>()->AbilityOwner.Get(), &whole);
    // Must leave no trace, since the part is not tagged yet.
    whole.Command(ExecutePassiveAbilityCommand{.Enabled = true});
    EXPECT_THAT(happened, ElementsAre("Part on none"));
    part.AddComponent<PassiveAbilityTag>();
    // Enabled is false by default, so this switches the part off and adds the second entry.
    whole.Command(ExecutePassiveAbilityCommand{});
    EXPECT_THAT(happened, ElementsAre("Part on none", "Part off none"));
}

// The item outlives its use by some frames: used before frame one and again before frame two, it
// is still alive after the second and gone after the third. A second use in between must do no
// harm.
TEST_F(AbilitiesTest, AnItemIsDestroyedAfterItsFirstUse) {
    Write("containers/Bomb", R"({"systems": ["RemoveItemAfterExecutionAbility"]})");
    Begin();
    Entity& bomb = Spawn("Bomb");
    // The container lists only the removing system, so this supplies the ability that gets
    // executed.
    bomb.AddVoskSystem(new NotingAbilitySystem);
    bomb.Command(ExecuteAbilityCommand{.Enabled = true});
    RunFrame();
    bomb.Command(ExecuteAbilityCommand{.Enabled = true});
    RunFrame();
    EXPECT_TRUE(IsAlive(&bomb));
    RunFrame();
    EXPECT_FALSE(IsAlive(&bomb));
}

// Records the arrival and the loss of a view as seen by the entity that carries it.
class ViewHearingSystem final : public SystemOf<ViewHearingSystem, BaseSystem, IInitAfterView> {
public:
    void InitAfterView() override { happened.push_back("view for " + Owner->ID); }
    void Reset() override { happened.push_back("no view for " + Owner->ID); }
};

// Roar has no view reference. It must hear of the lion's view through
// InitAbilitiesAfterSpawnViewSystem, both when the view comes and when it is reset.
TEST_F(AbilitiesTest, AbilitiesShareTheViewOfTheirUnit) {
    Write("containers/Roar", R"({"components": ["AbilityTagComponent", "InitOnAddAbilityTagComponent"]})");
    Write("prefabs/View", "{}");
    Write("containers/Lion", R"({"components": [
        {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "View"}},
        {"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Roar"]}}],
        "systems": ["AbilitiesSystem", "InitAbilitiesAfterSpawnViewSystem"]})");
    Begin();
    Entity& lion = Spawn("Lion");
    Entity& roar = *lion.GetComponent<AbilitiesHolderComponent>()->Abilities.front().Get();
    roar.AddVoskSystem(new ViewHearingSystem);
    // Spawning the lion alone announces nothing; the abilities hear of a view only once it is
    // processed below.
    EXPECT_THAT(happened, ElementsAre());
    AfterViewService::ProcessAfterView(lion, scene->Create("view"));
    EXPECT_TRUE(roar.ContainsMask<ViewReadyTagComponent>());
    AfterViewService::ProcessReset(lion);
    EXPECT_THAT(happened, ElementsAre("view for Roar", "no view for Roar"));
}

// The command is a global one, so this system hears it whichever entity caused the effect.
class EffectHearingSystem final
    : public SystemOf<EffectHearingSystem, BaseSystem, IReactGlobalCommand<SpawnFXToCoordCommand>> {
public:
    void CommandGlobalReact(const SpawnFXToCoordCommand& command) override { where = command.Coord; }
    // Holds only the latest place; a further effect overwrites it.
    glm::vec3 where{0};
};

// Covers both sources of the effect's place: the ability's own actor at (3, 2, 0), then, for an
// ability without one, the actor of its owner at (5, 1, 0).
TEST_F(AbilitiesTest, AnExecutionShowsItsEffectAndIsReportedToTheOwner) {
    Write("prefabs/MineView", R"({"behaviours": [{"type": "Actor"}]})");
    Write("containers/Mine", R"({"components": ["AbilityOwnerComponent",
        {"type": "ViewReferenceComponent", "values": {"ViewReference": "MineView"}}],
        "systems": ["SimpleAbilityFXSystem", "SendToAbilityOwnerAbilityWasExecutedSystem"]})");
    Write("containers/Curse", R"({"components": ["AbilityOwnerComponent"], "systems": ["SimpleAbilityFXSystem"]})");
    Begin();
    Entity &unit = NewEntity("unit"), &mine = SpawnActor("Mine", {3, 2, 0});
    unit.AddVoskSystem(new ListeningSystem);
    auto* const effects = new EffectHearingSystem;
    unit.AddVoskSystem(effects);
    mine.AddVoskSystem(new NotingAbilitySystem);
    mine.GetComponent<AbilityOwnerComponent>()->AbilityOwner = &unit;
    mine.Command(ExecuteAbilityCommand{.Enabled = true});
    // The spawned actor is recorded as MineView, after its prefab and not its container. The
    // report goes to the unit because it is the assigned owner.
    EXPECT_THAT(happened, ElementsAre("MineView on none", "report to unit"));
    EXPECT_EQ(effects->where, glm::vec3(3, 2, 0));

    Entity& curse = Spawn("Curse");
    curse.GetComponent<AbilityOwnerComponent>()->AbilityOwner = &SpawnActor("Mine", {5, 1, 0});
    // Curse carries no noting system, so the effect does not depend on one.
    curse.Command(ExecuteAbilityCommand{.Enabled = true});
    EXPECT_EQ(effects->where, glm::vec3(5, 1, 0)) << "it has no view, so its owner's place counts";
}

// Each grip halves a base speed of 4. The steps give 2 for the first, still 2 when it is repeated,
// 1 with the second, then 2 and 4 as they are switched off.
TEST_F(AbilitiesTest, SlowsDownWhileItIsOn) {
    Write("identifiers", R"({"ModifierIdentifier": ["Slow"]})");
    Write("containers/Grip", R"({"components": ["AbilityOwnerComponent", {"type": "SlowDownConfigComponent", "values":
        {"FloatModifier": {"value": 0.5, "calculationType": "Multiply"}, "IsUnique": true}}],
        "systems": ["SlowDownAbilitySystem"]})");
    Write("containers/Tower", R"({"components": [{"type": "MoveSpeedComponent", "values": {"baseValue": 4}}],
        "systems": ["CountersHolderSystem"]})");
    Begin();
    Entity& tower = Spawn("Tower");
    const auto speed = [&] { return tower.GetComponent<MoveSpeedComponent>()->Value(); };
    // Each grip gets its own owner, so that two abilities from one container count as separate
    // sources of the modifier.
    const auto grip = [&](Entity& holder) -> Entity& {
        Entity& ability = Spawn("Grip");
        ability.GetComponent<AbilityOwnerComponent>()->AbilityOwner = &holder;
        return ability;
    };
    Entity &first = grip(NewEntity("first")), &second = grip(NewEntity("second"));
    first.Command(ExecuteAbilityCommand{.Target = &tower, .Enabled = true});
    // The modifier is unique, so a repeat from the same source must not halve the speed again to
    // 1.
    first.Command(ExecuteAbilityCommand{.Target = &tower, .Enabled = true});
    EXPECT_FLOAT_EQ(speed(), 2);
    second.Command(ExecuteAbilityCommand{.Target = &tower, .Enabled = true});
    EXPECT_FLOAT_EQ(speed(), 1);
    first.GetComponent<AbilityOwnerComponent>()->AbilityOwner.Get()->Dispose();   // even without its unit
    // Switching off must still find the modifier that this grip added, although the owner is gone
    // by now.
    first.Command(ExecuteAbilityCommand{.Target = &tower});
    EXPECT_FLOAT_EQ(speed(), 2);
    second.Command(ExecuteAbilityCommand{.Target = &tower});
    EXPECT_FLOAT_EQ(speed(), 4);
}

// Creating an ability creates its own abilities in turn, so a container that leads back to itself
// would never finish. Both the direct case and the one through another container must be cut short
// and logged.
TEST_F(AbilitiesTest, AContainerAmongItsOwnAbilitiesIsReported) {
    Write("identifiers", R"({"AbilityTypeIdentifier": ["FirstSkill"]})");
    Write("containers/Gun", R"({"components": [{"type": "AbilitiesByTypeHolderComponent", "values":
        {"TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Gun"}]}}],
        "systems": ["WeaponAbilitySystem"]})");
    // The tag gets an added ability initialised at once, which is what carries the chain from Hen
    // to Egg and back.
    const std::string_view unit = R"({"components": ["InitOnAddAbilityTagComponent"], "systems": ["AbilitiesSystem"]})";
    Write("containers/Hen", unit,
          R"({"components": [{"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Egg"]}}]})");
    Write("containers/Egg", unit,
          R"({"components": [{"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Hen"]}}]})");
    Begin();
    EXPECT_TRUE(Spawn("Gun").GetComponent<AbilitiesByTypeHolderComponent>()->Abilities.empty());
    EXPECT_TRUE(IsLogged("container Gun is among its own abilities"));
    Spawn("Hen");
    EXPECT_TRUE(IsLogged("container Hen is among its own abilities, through Egg"));
}

// Throws in the middle of a disposal, to show what becomes of the abilities beside it.
class FailingDisposeSystem final : public SystemOf<FailingDisposeSystem> {
public:
    void Dispose() override { throw std::runtime_error("stuck"); }
};

// No AbilitiesSystem is added here, so ending the abilities rests on the holder component. One
// ability is active and the other only available; both lists must be worked through despite the
// exception, whose text must reach the log.
TEST_F(AbilitiesTest, AllEndWithTheirUnitThoughOneThrows) {
    Begin();
    Entity &unit = NewEntity("unit"), &faulty = NewEntity("faulty"), &sound = NewEntity("sound");
    faulty.AddVoskSystem(new FailingDisposeSystem);
    auto& holder = unit.AddComponent<AbilitiesHolderComponent>();
    holder.AddAbility(faulty, false);
    holder.AddAvailableAbility(sound);
    foundation::Log::Guard("test", [&] { unit.Dispose(); });
    EXPECT_FALSE(sound.IsAlive);
    EXPECT_TRUE(IsLogged("stuck"));
}

}   // namespace
