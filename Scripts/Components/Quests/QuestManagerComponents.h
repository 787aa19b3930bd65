// The state of the quests, on the entity of QuestsSystem. It can be packed, but the player's save leaves it out.
#pragma once

#include "Scripts/Components/Quests/QuestsHolderBluePrint.h"
#include "framework/core/Entity.h"

#include <set>

namespace Components {

class BaseQuestsHolderComponent : public BaseComponent {
public:
    static constexpr std::string_view Features[]{"Quests"};
    static FieldTable Fields();

    const QuestsHolderBluePrint& GetQuestsHolder() const;   // throws when designers have named none
    void ChangeQuests(QuestsHolderBluePrint& holder) { QuestsHolderBluePrintReference = &holder; }

private:
    AssetRef<QuestsHolderBluePrint> QuestsHolderBluePrintReference;
};

/// [Quests, Holder] Names the hierarchy of quests that QuestsSystem works through.
class QuestsHolderComponent final : public BaseQuestsHolderComponent, public IWorldSingleComponent {};

/// [DailyQuests, Holder] Names a second hierarchy, for daily quests. No system reads it.
class DailyQuestsHolderComponent final : public BaseQuestsHolderComponent {};

/// [Quests] The stages and groups that are open, and the entities of the quests that run.
class QuestsStateComponent final : public BaseComponent,
                                   public IWorldSingleComponent,
                                   public ISavebleComponent,
                                   public IDirty,
                                   public IBeforeSerializationComponent,
                                   public IAfterSerializationComponent {
public:
    static constexpr std::string_view Features[]{"Quests"};
    static FieldTable Fields();

    // A quest is recognised by its container alone.
    Entity* TryGetActiveQuest(const QuestDataInfo& address) const;
    bool IsActiveQuest(const QuestDataInfo& address) const { return TryGetActiveQuest(address) != nullptr; }
    bool IsActiveAndReadyForManualCompleteQuest(const QuestDataInfo& address) const;

    // The entity counts as active before it is initialised, so that nothing it sets off can start it a second time.
    AliveEntity Activate(const QuestData& quest);

    void BeforeSync() override;
    void AfterSync() override;   // makes the entities of the unpacked quests anew
    void AfterInit() override;

    std::set<QuestStageInfo> ActiveStages;
    std::set<QuestGroupInfo> ActiveGroups;
    std::vector<AliveEntity> ActiveQuests;   // in the order in which they started

private:
    void MakeUnpackedQuests();

    std::vector<QuestDataInfo> QuestIndeces;   // the active quests, as they are packed
    bool areQuestsToBeMade = false;
};

/// [DailyQuests] What is active of the daily quests. No system reads or writes it.
class DailyQuestsStateComponent final : public BaseComponent {
public:
    static constexpr std::string_view Features[]{"Quests"};
    std::set<int> ActiveStages, ActiveGroups;
    std::vector<AliveEntity> ActiveQuests;
};

/// [Quests] What is completed. A completed group stands for its quests and a stage for its groups, so this stays small.
class QuestsHistoryComponent final : public BaseComponent,
                                     public IWorldSingleComponent,
                                     public ISavebleComponent,
                                     public IDirty {
public:
    static constexpr std::string_view Features[]{"Quests"};
    static FieldTable Fields();

    bool IsCompletedGroup(const QuestGroupInfo& group) const {
        return CompletedGroups.contains(group) || CompletedStages.contains(group.Stage());
    }
    bool IsCompletedQuest(const QuestDataInfo& quest) const {
        return CompletedQuests.contains(quest) || IsCompletedGroup(quest.Group());
    }

    int Identifier = 0;
    std::set<QuestStageInfo> CompletedStages;
    std::set<QuestGroupInfo> CompletedGroups;
    std::set<QuestDataInfo> CompletedQuests;
};

}   // namespace Components
