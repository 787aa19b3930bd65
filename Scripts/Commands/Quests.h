// These are global unless their comment names a receiver.
#pragma once

#include "Scripts/Components/Quests/QuestAddresses.h"
#include "framework/core/Entity.h"

namespace Commands {

/// [Quests] Opens the stages and groups that are ready, and starts the quests that may start.
struct CheckQuestsGlobalCommand {};

/// [Quests] Comes from a quest entity whose goal is reached.
struct QuestCompleteGlobalCommand {
    Entity* Quest = nullptr;
};

/// [Quests] Starts a quest whatever its conditions, as when a character hands it out. From and To go to the quest.
struct ForceStartQuestCommand {
    Components::QuestDataInfo QuestDataInfo;
    AliveEntity From, To;
};

/// [Quests] Asks to complete a quest and pay its rewards. QuestsSystem passes it on to the quest's entity.
struct ForceCompleteQuestCommand {
    Components::QuestDataInfo QuestDataInfo;
    Entity* From = nullptr;
    Entity* To = nullptr;
};

/// [Quests] Tells a quest entity that it has become active.
struct StartQuestCommand {
    AliveEntity From, To;
};

/// [Quests] Makes the active quests look at their goals again. QuestsSystem passes it on to each of them.
struct UpdateQuestGlobalCommand {};

}   // namespace Commands
