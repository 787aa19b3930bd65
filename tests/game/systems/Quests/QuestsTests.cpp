#include "Scripts/Commands/Economy.h"
#include "foundation/PackedFields.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/ResolversMap.h"
#include "game/systems/Quests/QuestsSystem.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace Components;
using namespace Commands;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Stage 0 has one group: Hunt, then Feast, and Errand by hand. Stage 1 never opens by itself, and holds Secret.
class QuestsTest : public GameTest {
protected:
    QuestsTest() {
        WriteQuest("Hunt", 0);
        WriteQuest("Feast", 0, R"({"RequiredQuestsForStart": [{"QuestContainer": "Hunt"}]})");
        WriteQuest("Errand", 0, R"({"IsManualyStarted": true})");
        WriteQuest("Secret", 1);
        Write("quest-groups/Village", R"({"QuestDatas": ["Hunt", "Feast", "Errand"]})");
        Write("quest-groups/Cave", R"({"GroupQuestInfo": {"QuestStageIndex": 1}, "QuestDatas": ["Secret"]})");
        Write("quest-stages/Open", R"({"QuestsGroups": ["Village"]})");
        Write("quest-stages/Shut", R"({"QuestStageInfo": {"QuestStageIndex": 1}, "QuestsGroups": ["Cave"],
                                       "Predicates": ["QuestManualStartPredicate"]})");
        Write("quest-holders/Story", R"({"QuestStages": ["Open", "Shut"]})");
        Write("containers/Manager", R"({"systems": ["QuestsSystem"], "components": [
            {"type": "QuestsHolderComponent", "values": {"QuestsHolderBluePrintReference": "Story"}}]})");
    }
    void WriteQuest(const std::string& name, int stage, std::string_view data = "{}",
                    std::string_view container = "{}") {
        using foundation::Json;
        const Json address{{"QuestDataInfo", {{"QuestStageIndex", stage}}}};
        Write("quests/" + name, Merged(address.dump(), Json{{"QuestContainer", name}}.dump()), data);
        const Json info{{"type", "QuestInfoComponent"}, {"values", address}};
        Write("containers/" + name,
              Json{{"components", Json::array({info})}, {"systems", {"QuestForceCompleteAndRewardSystem"}}}.dump(),
              container);
    }
    void Open() {
        Begin();
        Spawn("Manager");
        World().Command(CheckQuestsGlobalCommand{});
    }

    QuestDataInfo AddressOf(const std::string& quest) { return Load<QuestData>(quest).QuestDataInfo; }
    void ForceStart(const std::string& quest) { World().Command(ForceStartQuestCommand{AddressOf(quest)}); }
    void Complete(const std::string& quest) { World().Command(ForceCompleteQuestCommand{AddressOf(quest)}); }
    QuestsStateComponent& State() { return *World().GetSingleComponent<QuestsStateComponent>(); }
    QuestsHistoryComponent& History() { return *World().GetSingleComponent<QuestsHistoryComponent>(); }
    std::vector<std::string> Active() {
        std::vector<std::string> names;
        for (const AliveEntity& quest : State().ActiveQuests) names.emplace_back(quest.Entity->ContainerID());
        return names;
    }
};

TEST_F(QuestsTest, StartWhenTheyMayAndFoldIntoTheirStageWhenAllAreCompleted) {
    Open();
    World().Command(CheckQuestsGlobalCommand{});
    EXPECT_THAT(Active(), ElementsAre("Hunt"));
    const AliveEntity hunt = State().ActiveQuests[0];

    Complete("Hunt");
    RunFrame();
    EXPECT_FALSE(hunt.IsAlive());
    EXPECT_THAT(Active(), ElementsAre("Feast"));
    for (const char* quest : {"Errand", "Errand", "Hunt"}) ForceStart(quest);
    EXPECT_THAT(Active(), ElementsAre("Feast", "Errand"));

    Complete("Feast");
    Complete("Errand");
    EXPECT_THAT(Active(), IsEmpty());
    EXPECT_THAT(History().CompletedStages, ElementsAre(QuestStageInfo{0, 0}));
    EXPECT_TRUE(History().CompletedGroups.empty() && History().CompletedQuests.empty());
    EXPECT_TRUE(State().ActiveStages.empty() && State().ActiveGroups.empty());
    EXPECT_TRUE(History().IsCompletedQuest(AddressOf("Hunt")));
}

TEST_F(QuestsTest, AreReadyWhenAllThatTheyRequireAreCompleted) {
    Open();
    using RequiredQuestHelper::IsQuestsReady;
    const Entity& manager = *History().Owner;
    std::vector<RequiredQuest> required;
    EXPECT_FALSE(IsQuestsReady(nullptr, manager));
    EXPECT_TRUE(IsQuestsReady(&required, manager));
    for (const char* quest : {"Hunt", "Feast"}) required.push_back({{&Load<EntityContainer>(quest)}});
    EXPECT_FALSE(IsQuestsReady(&required, manager));
    Complete("Hunt");
    EXPECT_FALSE(IsQuestsReady(&required, manager));
    Complete("Feast");
    EXPECT_TRUE(IsQuestsReady(&required, manager));
}

TEST_F(QuestsTest, StartedByHandOpenTheirStageAndCompleteOnlyWhenReady) {
    WriteQuest("Secret", 1, "{}", R"({"components": [
        {"type": "PredicatesComponent", "values": {"Predicates": ["QuestManualStartPredicate"]}}]})");
    Open();
    ForceStart("Secret");
    EXPECT_TRUE(State().ActiveStages.contains({1, 0}));
    Complete("Secret");
    EXPECT_THAT(Active(), ElementsAre("Hunt", "Secret"));
}

struct Payout final : SystemOf<Payout, BaseSystem, IReactGlobalCommand<GlobalResourceRewardCommand>> {
    void CommandGlobalReact(const GlobalResourceRewardCommand& reward) override { paid += reward.Amount; }
    int paid = 0;
};

TEST_F(QuestsTest, PayTheirRewardsOnce) {
    Write("containers/Purse", R"({"systems": ["ResourceDropRewardSystem"], "components": [
        {"type": "ResourceDropRewardComponent", "values": {"RewardDrops": [{"Amount": 7}]}}]})");
    WriteQuest("Hunt", 0, "{}",
               R"({"components": [{"type": "RewardsLocalHolderComponent", "values": {"Rewards": ["Purse"]}}]})");
    Open();
    const foundation::Ref<Payout> payout = new Payout;
    Entity::Get("player").Init().AddVoskSystem(payout);
    Complete("Hunt");
    Complete("Hunt");
    EXPECT_EQ(payout->paid, 7);
}

TEST_F(QuestsTest, AreMadeAnewFromThePackedStateExceptForRunTimeOnes) {
    WriteQuest("Errand", 0, "{}", R"({"components": ["RunTimeQuestTagComponent"]})");
    Open();
    EXPECT_THAT(Active(), ElementsAre("Hunt", "Errand"));
    State().BeforeSync();
    const foundation::Bytes packed = foundation::Pack(State());

    Begin();
    Spawn("Manager");
    const foundation::Where where("packed");
    foundation::UnpackFields(foundation::PackedDocument(packed, where).Root(), &State(), QuestsStateComponent::Fields(),
                             where);
    State().AfterSync();
    EXPECT_THAT(Active(), ElementsAre("Hunt"));
    EXPECT_TRUE(State().ActiveGroups.contains({0, 0, 0}));
}

TEST_F(QuestsTest, AreMadeAnewWhenAManagerUnpackedWithoutAnOwnerIsInitialised) {
    Open();
    const auto packed = VOSKFramework::Core::EntityResolver().GetEntityResolver(*State().Owner);

    Begin();
    Entity& copy = VOSKFramework::Core::GetEntityFromResolver(packed, 0);
    copy.GetComponent<QuestsHolderComponent>()->ChangeQuests(Load<QuestsHolderBluePrint>("Story"));   // not packed
    copy.Init();
    EXPECT_THAT(Active(), ElementsAre("Hunt"));
    Complete("Hunt");
    EXPECT_THAT(Active(), ElementsAre("Feast"));
}

class FaultyEnd final : public VOSKFramework::Core::SystemOf<FaultyEnd> {
public:
    void Dispose() override { throw std::runtime_error("a fault at the end"); }
};

TEST_F(QuestsTest, RunOnceWhenTheirStateIsLoadedOntoAStartedManager) {
    using VOSKFramework::Core::EntityManager;
    const auto hunts = [&] {
        return std::ranges::count_if(
            World().Entities, [](const auto& entity) { return entity->IsAlive && entity->ContainerID() == "Hunt"; });
    };
    Open();
    const auto packed = EntityManager::ResolversMap().GetComponentContainer(State());
    State().ActiveQuests[0].Entity->AddVoskSystem(new FaultyEnd);
    EntityManager::ResolversMap().LoadComponentFromContainer(packed, *State().Owner);
    EXPECT_EQ(hunts(), 1);

    Begin();
    Entity& manager = Entity::Get("manager").Init();   // it has no state yet
    manager.AddComponent<QuestsHolderComponent>().ChangeQuests(Load<QuestsHolderBluePrint>("Story"));
    EntityManager::ResolversMap().LoadComponentFromContainer(packed, manager, true);
    EXPECT_THAT(Active(), ElementsAre("Hunt"));
    EXPECT_EQ(hunts(), 1);
}

TEST_F(QuestsTest, ThatFailToStartAnewKeepNoOtherFromIt) {
    using VOSKFramework::Core::EntityManager;
    Open();
    ForceStart("Errand");
    const auto packed = EntityManager::ResolversMap().GetComponentContainer(State());

    WriteQuest("Hunt", 0, "{}", R"({"systems": ["EnergyUpdatePurchaseSystem"]})");   // it needs a player
    Begin();
    Spawn("Manager");
    EntityManager::ResolversMap().LoadComponentFromContainer(packed, *State().Owner);
    EXPECT_THAT(Active(), ElementsAre("Errand"));
}

TEST_F(QuestsTest, WithAWrongAddressAreReported) {
    Open();
    World().Command(ForceStartQuestCommand{{0, 1, 2, 5}});
    EXPECT_TRUE(
        IsLogged("we dont have questData for QuestsHolderIndex: 0, QuestStageIndex: 1, QuestGroupIndex 2, "
                 "QuestContainerIndex5"));

    Write("quest-holders/Story", R"({"QuestStages": ["Shut", "Open"]})");
    Begin();
    EXPECT_THAT([&] { Load<QuestsHolderBluePrint>("Story"); },
                testing::ThrowsMessage<foundation::DataError>(HasSubstr("QuestStages[0] names \"Shut\"")));
}

TEST_F(QuestsTest, ThatRequireOneWhichCanNeverCountAsCompletedAreRefused) {
    const auto requiring = [&](const std::string& container) {
        WriteQuest("Feast", 0, R"({"RequiredQuestsForStart": [{"QuestContainer": ")" + container + R"("}]})");
        Begin();
        Load<QuestsHolderBluePrint>("Story");
    };
    const auto isRefused = [](const std::string& file, const std::string& fault) {
        return testing::ThrowsMessage<foundation::DataError>(testing::AllOf(HasSubstr(file), HasSubstr(fault)));
    };
    EXPECT_NO_THROW(requiring("Secret"));

    Write("containers/Secret", "{}");
    EXPECT_THAT([&] { requiring("Secret"); }, isRefused("quests/Feast.json", "Secret.json, which has no QuestInfo"));
    Write("containers/Secret", R"({"components": ["QuestInfoComponent"]})");   // of stage 0, while the quest is in 1
    EXPECT_THAT([&] { requiring("Secret"); }, isRefused("quests/Feast.json", "Secret.json, whose QuestInfo"));
    Write("containers/Stray", R"({"components": ["QuestInfoComponent"]})");   // no quest is made from it
    EXPECT_THAT([&] { requiring("Stray"); }, isRefused("quests/Feast.json", "Stray.json, whose QuestInfo"));

    Write("containers/Errand", R"({"components": [
        {"type": "QuestInfoComponent", "values": {"RequiredQuestsForStart": [{"QuestContainer": "Stray"}]}}]})");
    EXPECT_THAT([&] { requiring("Hunt"); }, isRefused("containers/Errand.json", "Stray.json, whose QuestInfo"));
}

}   // namespace
