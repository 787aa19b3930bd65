/*
 * Reads the quest hierarchy from designer JSON and turns an address into its group or quest. A
 * holder, stage or group first reads its own fields, and then compares the addresses of its
 * members with its own. Lookups rely on that check: they use the stage and group numbers of an
 * address directly as places in the lists, so a stage or group must not be moved without changing
 * its address. Within a group the container index identifies the quest instead.
 */
#include "Scripts/Components/Quests/QuestsHolderBluePrint.h"

#include "Scripts/Components/Quests/QuestManagerComponents.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <algorithm>

namespace Components {

using foundation::BaseFields;
using foundation::Json;
using foundation::TableOf;
using foundation::Where;

namespace {

template <class Member, class IsInPlace>
void CheckMembers(const std::vector<AssetRef<Member>>& members, const Where& where, const std::string& ifEmpty,
                  IsInPlace isInPlace) {
    if (members.empty()) where.Fail("is empty: " + ifEmpty);
    for (std::size_t i = 0; i < members.size(); ++i)
        if (!isInPlace(*members[i], static_cast<int>(i)))
            Where(where, i).Fail("names \"" + members[i]->Name() + "\", whose address is another place");
}

template <class Member> const Member* At(const std::vector<AssetRef<Member>>& members, int place) {
    // The signed comparison also turns away negative places. With three members, places 0 to 2
    // give a member, while -1 and 3 give null.
    return place >= 0 && place < std::ssize(members) ? members[static_cast<std::size_t>(place)].get() : nullptr;
}

}   // namespace

FieldTable QuestData::Fields() {
    return TableOf<&QuestData::QuestDataInfo, &QuestData::RequiredQuestsForStart, &QuestData::Predicates,
                   &QuestData::QuestContainer, &QuestData::IsManualyStarted>();
}

void QuestData::ReadJson(const Json& json, const Where& where) {
    Asset::ReadJson(json, where);
    // The check runs after this function has returned, so it keeps the location as text of its
    // own, and the quest must still exist at the same address by then.
    Assets::Current().CheckLater(
        [this, file = where.Text()] { CheckRequiredQuests(RequiredQuestsForStart, Where(file)); });
}

bool QuestData::IsRequiredCompleted(const Entity& questManager) const {
    return RequiredQuestHelper::IsQuestsReady(&RequiredQuestsForStart, questManager);
}

FieldTable QuestGate::Fields() { return TableOf<&QuestGate::Predicates>(); }

bool QuestGate::IsReady(Entity* target, Entity* owner) const { return AreAllReady(Predicates, target, owner); }

FieldTable QuestGroup::Fields() {
    return TableOf<&QuestGroup::GroupQuestInfo, BaseFields<QuestGroup, QuestGate>, &QuestGroup::QuestDatas>();
}

void QuestGroup::ReadJson(const Json& json, const Where& where) {
    Asset::ReadJson(json, where);
    // The place is ignored here, since quests are found by container and may be listed in any
    // order.
    CheckMembers(QuestDatas, Where(where, "QuestDatas"), "we dont have any quest datas in " + Name(),
                 [&](const QuestData& quest, int) { return quest.QuestDataInfo.Group() == GroupQuestInfo; });
}

const QuestData* QuestGroup::GetDataByContainerIndex(std::int32_t containerIndex) const {
    // Should two quests of the group share a container, the first one listed is returned.
    const auto found = std::ranges::find(QuestDatas, containerIndex,
                                         [](const auto& quest) { return quest->QuestDataInfo.QuestContainerIndex; });
    return found == QuestDatas.end() ? nullptr : found->get();
}

FieldTable QuestStage::Fields() {
    return TableOf<&QuestStage::QuestStageInfo, BaseFields<QuestStage, QuestGate>, &QuestStage::QuestsGroups>();
}

void QuestStage::ReadJson(const Json& json, const Where& where) {
    Asset::ReadJson(json, where);
    CheckMembers(QuestsGroups, Where(where, "QuestsGroups"), "stage: we dont have any group in " + Name(),
                 [&](const QuestGroup& group, int place) {
                     // TryGetGroup indexes by this number: the third group listed must have
                     // QuestGroupIndex 2.
                     return group.GroupQuestInfo.QuestGroupIndex == place &&
                            group.GroupQuestInfo.Stage() == QuestStageInfo;
                 });
}

FieldTable QuestsHolderBluePrint::Fields() {
    return TableOf<&QuestsHolderBluePrint::QuestsHolderIndex, &QuestsHolderBluePrint::QuestStages>();
}

void QuestsHolderBluePrint::ReadJson(const Json& json, const Where& where) {
    Asset::ReadJson(json, where);
    CheckMembers(QuestStages, Where(where, "QuestStages"), "we dont have any quests stages in " + Name(),
                 [&](const QuestStage& stage, int place) {
                     // With QuestsHolderIndex 1, the first stage listed must have the address {0,
                     // 1}.
                     return stage.QuestStageInfo == QuestStageInfo{place, QuestsHolderIndex};
                 });
}

const QuestGroup* QuestsHolderBluePrint::TryGetGroup(const QuestDataInfo& address) const {
    const QuestStage* const stage = At(QuestStages, address.QuestStageIndex);
    const QuestGroup* const group = stage ? At(stage->QuestsGroups, address.QuestGroupIndex) : nullptr;
    if (!group) foundation::Log::Error("we dont have questData for " + address.ToString(), Name());
    return group;
}

const QuestData* QuestsHolderBluePrint::TryGetQuestData(const QuestDataInfo& address) const {
    const QuestGroup* const group = TryGetGroup(address);
    const QuestData* const quest = group ? group->GetDataByContainerIndex(address.QuestContainerIndex) : nullptr;
    // TryGetGroup does not look at the holder's index, so the quest's own address is compared as a
    // last step. A container that the group lacks gives null without a log entry.
    return quest && quest->QuestDataInfo == address ? quest : nullptr;
}

}   // namespace Components
