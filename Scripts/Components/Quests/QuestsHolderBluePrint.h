// The quest hierarchy as designers write it, one asset for each holder, stage, group and quest. Each is checked when it
// is read: it is not empty, and its members stand at the places that their addresses name.
#pragma once

#include "Scripts/Components/Quests/QuestEntityComponents.h"
#include "framework/engine-binding/containers/BluePrints.h"

namespace Components {

/// [Quests] One quest: its address, the quests that come before it, and the container of its entity.
class QuestData final : public AssetOf<QuestData> {
public:
    static constexpr std::string_view folder = "quests";
    static FieldTable Fields();
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;
    void OnLoaded() override { QuestDataInfo.QuestContainerIndex = QuestContainer->ContainerIndex(); }

    const EntityContainer& GetContainer() const { return *QuestContainer; }
    bool IsRequiredCompleted(const Entity& questManager) const;

    Components::QuestDataInfo QuestDataInfo;
    std::vector<RequiredQuest> RequiredQuestsForStart;
    std::vector<PredicateBluePrint> Predicates;   // QuestsSystem does not test these
    foundation::Needed<AssetRef<EntityContainer>> QuestContainer;
    bool IsManualyStarted = false;
};

// The conditions on which a stage or a group opens.
struct QuestGate {
    static FieldTable Fields();
    bool IsReady(Entity* target, Entity* owner) const;

    std::vector<PredicateBluePrint> Predicates;
};

/// [Quests] Quests of one theme. They start when the group opens, and are checked no more once all are completed.
class QuestGroup final : public AssetOf<QuestGroup>, public QuestGate {
public:
    static constexpr std::string_view folder = "quest-groups";
    static FieldTable Fields();
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    const QuestData* GetDataByContainerIndex(std::int32_t containerIndex) const;

    QuestGroupInfo GroupQuestInfo;
    std::vector<AssetRef<QuestData>> QuestDatas;
};

/// [Quests] Groups of quests that open together, and are recorded as one when all are completed.
class QuestStage final : public AssetOf<QuestStage>, public QuestGate {
public:
    static constexpr std::string_view folder = "quest-stages";
    static FieldTable Fields();
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    Components::QuestStageInfo QuestStageInfo;
    std::vector<AssetRef<QuestGroup>> QuestsGroups;
};

/// [Quests, Holder] The stages of one set of quests, in order. A game may have several such sets.
class QuestsHolderBluePrint final : public AssetOf<QuestsHolderBluePrint> {
public:
    static constexpr std::string_view folder = "quest-holders";
    static FieldTable Fields();
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    const QuestGroup* TryGetGroup(const QuestDataInfo& address) const;   // an address beyond the lists is logged
    const QuestData* TryGetQuestData(const QuestDataInfo& address) const;

    int QuestsHolderIndex = 0;
    std::vector<AssetRef<QuestStage>> QuestStages;
};

}   // namespace Components
