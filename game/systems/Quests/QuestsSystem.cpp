/*
 * Runs quests through three levels, stage, group and quest, from opening to completion. A check
 * opens what is ready and starts new quests; a finished quest moves from the active state to the
 * history, may complete its group and stage, and causes the next check. The active state and the
 * history are shared by all handlers, and commands sent from here can lead back into them.
 */
#include "game/systems/Quests/QuestsSystem.h"

#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"

#include <algorithm>

namespace Systems {

// ---- starting ---------------------------------------------------------------------------------------

// A quest may complete as it starts, and check again within this check. So each step reads the history anew.
void QuestsSystem::CommandGlobalReact(const CheckQuestsGlobalCommand&) {
    for (const auto& stage : holder->GetQuestsHolder().QuestStages) {
        // TryOpen also marks the stage as active, so this is more than a test. Groups are looked
        // at only within an open stage, and quests only within an open group.
        if (!TryOpen(*stage)) continue;
        for (const auto& group : stage->QuestsGroups) {
            if (!TryOpen(*group)) continue;
            // Manually started quests are left to ForceStartQuestCommand. The others must be
            // neither active nor completed, and have their required quests done.
            for (const auto& quest : group->QuestDatas)
                if (!quest->IsManualyStarted && IsNew(*quest) && quest->IsRequiredCompleted(*Owner))
                    StartQuest(*quest, {});
        }
    }
}

void QuestsSystem::CommandGlobalReact(const ForceStartQuestCommand& command) {
    const QuestData* const quest = holder->GetQuestsHolder().TryGetQuestData(command.QuestDataInfo);
    if (!quest || !IsNew(*quest)) return;
    // Opens the stage and group without asking their predicates, so that later checks treat them
    // as open. The quest's own requirements are not asked either.
    state->ActiveStages.insert(quest->QuestDataInfo.Stage());
    state->ActiveGroups.insert(quest->QuestDataInfo.Group());
    StartQuest(*quest, {command.From, command.To});
}

// What is open stays open until it is completed, whatever its predicates say later.
bool QuestsSystem::TryOpen(const QuestStage& stage) {
    // Has to come before the predicates: a completed stage is no longer in ActiveStages, so ready
    // predicates would open it a second time.
    if (history->CompletedStages.contains(stage.QuestStageInfo)) return false;
    if (!state->ActiveStages.contains(stage.QuestStageInfo) && !stage.IsReady(Owner, nullptr)) return false;
    state->ActiveStages.insert(stage.QuestStageInfo);
    return true;
}

bool QuestsSystem::TryOpen(const QuestGroup& group) {
    // The same order as for a stage, for the same reason.
    if (history->IsCompletedGroup(group.GroupQuestInfo)) return false;
    if (!state->ActiveGroups.contains(group.GroupQuestInfo) && !group.IsReady(Owner, nullptr)) return false;
    state->ActiveGroups.insert(group.GroupQuestInfo);
    return true;
}

bool QuestsSystem::IsNew(const QuestData& quest) const {
    // Both places are asked because completion takes a quest out of the active list and puts it in
    // the history.
    return !state->IsActiveQuest(quest.QuestDataInfo) && !history->IsCompletedQuest(quest.QuestDataInfo);
}

void QuestsSystem::StartQuest(const QuestData& quest, const StartQuestCommand& start) {
    foundation::Log::Guard(quest.Name(), [&] {   // a quest that fails keeps no other from starting
        const AliveEntity entity = state->Activate(quest);
        // Life is tested before each command, since the quest may complete and be destroyed while
        // it handles the one before.
        if (entity.IsAlive()) entity.Entity->Command(start);
        if (entity.IsAlive()) Owner->World->Command(AfterCommand<StartQuestCommand>{});
    });
}

void QuestsSystem::CommandGlobalReact(const UpdateQuestGlobalCommand& command) {
    // Goes through a copy, because an update may complete a quest, and erasing it from
    // ActiveQuests would break a loop over the list itself.
    for (const AliveEntity& quest : std::vector(state->ActiveQuests))
        if (quest.IsAlive()) quest.Entity->Command(command);
}

// ---- completing -------------------------------------------------------------------------------------

void QuestsSystem::CommandGlobalReact(const ForceCompleteQuestCommand& command) {
    Entity* const quest = state->TryGetActiveQuest(command.QuestDataInfo);
    // The command goes to the quest's entity only if that entity carries the same address.
    // Otherwise a check runs, which may start quests that have become ready.
    if (quest && quest->GetOrAddComponent<QuestInfoComponent>().QuestDataInfo == command.QuestDataInfo)
        quest->Command(command);
    else
        Owner->World->Command(CheckQuestsGlobalCommand{});
}

void QuestsSystem::CommandGlobalReact(const QuestCompleteGlobalCommand& command) {
    // A quest that is dead or has no address is ignored, so a late second report does no harm.
    const auto* const info = IsAlive(command.Quest) ? command.Quest->GetComponent<QuestInfoComponent>() : nullptr;
    if (!info) return;
    const QuestDataInfo address = info->QuestDataInfo;
    std::erase(state->ActiveQuests, AliveEntity(command.Quest));
    // A quest already in the history changes nothing there, but its entity is still destroyed and
    // the check still runs.
    if (!history->IsCompletedQuest(address)) {
        history->CompletedQuests.insert(address);
        const QuestsHolderBluePrint& quests = holder->GetQuestsHolder();
        if (const QuestGroup* const group = quests.TryGetGroup(address)) {
            // The group goes first, because CompleteStage counts the groups recorded in the
            // history, including this one.
            CompleteGroup(*group);
            CompleteStage(*quests.QuestStages[static_cast<std::size_t>(address.QuestStageIndex)]);
        }
    }
    Owner->World->Command(DestroyEntityWorldCommand{command.Quest});
    // Comes last, so that the check sees the updated history and can start the quests that waited
    // for this one.
    Owner->World->Command(CheckQuestsGlobalCommand{});
}

void QuestsSystem::CompleteGroup(const QuestGroup& group) {
    const auto isCompleted = [&](const auto& quest) { return history->IsCompletedQuest(quest->QuestDataInfo); };
    if (!std::ranges::all_of(group.QuestDatas, isCompleted)) return;
    // One group entry takes the place of its quests' entries. When the last of three quests
    // completes, three entries are erased and one is added.
    std::erase_if(history->CompletedQuests, [&](const auto& quest) { return quest.Group() == group.GroupQuestInfo; });
    history->CompletedGroups.insert(group.GroupQuestInfo);
    state->ActiveGroups.erase(group.GroupQuestInfo);
}

void QuestsSystem::CompleteStage(const QuestStage& stage) {
    const auto isCompleted = [&](const auto& group) { return history->IsCompletedGroup(group->GroupQuestInfo); };
    if (!std::ranges::all_of(stage.QuestsGroups, isCompleted)) return;
    // Does for groups what CompleteGroup does for quests: the stage's group entries give way to a
    // single stage entry.
    std::erase_if(history->CompletedGroups, [&](const auto& group) { return group.Stage() == stage.QuestStageInfo; });
    history->CompletedStages.insert(stage.QuestStageInfo);
    state->ActiveStages.erase(stage.QuestStageInfo);
}

}   // namespace Systems
