#pragma once

#include "Scripts/Commands/Quests.h"
#include "Scripts/Components/Quests/QuestManagerComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Quests] Opens stages and groups, starts their quests and records what is completed. Commands alone drive it.
class QuestsSystem final
    : public SystemOf<QuestsSystem, BaseSystem, IReactGlobalCommand<UpdateQuestGlobalCommand>,
                      IReactGlobalCommand<QuestCompleteGlobalCommand>, IReactGlobalCommand<CheckQuestsGlobalCommand>,
                      IReactGlobalCommand<ForceCompleteQuestCommand>, IReactGlobalCommand<ForceStartQuestCommand>> {
public:
    static constexpr std::string_view Features[]{"Quests"};

    void CommandGlobalReact(const UpdateQuestGlobalCommand& command) override;
    void CommandGlobalReact(const QuestCompleteGlobalCommand& command) override;
    void CommandGlobalReact(const CheckQuestsGlobalCommand&) override;
    void CommandGlobalReact(const ForceCompleteQuestCommand& command) override;
    void CommandGlobalReact(const ForceStartQuestCommand& command) override;

private:
    bool TryOpen(const QuestStage& stage);
    bool TryOpen(const QuestGroup& group);
    bool IsNew(const QuestData& quest) const;
    void StartQuest(const QuestData& quest, const StartQuestCommand& start);
    void CompleteGroup(const QuestGroup& group);
    void CompleteStage(const QuestStage& stage);

    Required<QuestsHistoryComponent> history{this};
    Required<QuestsStateComponent> state{this};
    Required<QuestsHolderComponent> holder{this};
};

}   // namespace Systems
