// What designers put on the container of a quest. While the quest runs, it is an entity made from that container.
#pragma once

#include "Scripts/Components/Quests/QuestAddresses.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/ICheckFields.h"

#include <vector>

namespace Components {

// A quest that must be completed before another one starts.
struct RequiredQuest {
    static FieldTable Fields();
    Components::QuestDataInfo QuestDataInfo() const;   // throws for a container that is no quest

    foundation::Needed<AssetRef<EntityContainer>> QuestContainer;
};

namespace RequiredQuestHelper {
// Whether the quest manager's history holds them all. A missing list is never ready, an empty one always.
bool IsQuestsReady(const std::vector<RequiredQuest>* requiredQuests, const Entity& questManager);
}   // namespace RequiredQuestHelper

// Fails for a required quest that can never count as completed, since its container holds no address or a wrong one.
// `where` is the owner of the list. It loads all quests, so it runs when a load has ended (Assets::CheckLater).
void CheckRequiredQuests(const std::vector<RequiredQuest>& requiredQuests, const foundation::Where& where);

/// [Quests] The address under which QuestsSystem records the quest of this entity.
class QuestInfoComponent final : public BaseComponent, public Runhost::ICheckFields {
public:
    static constexpr std::string_view Features[]{"Quest"};
    static FieldTable Fields();
    void CheckFields(const foundation::Where& where) const override;
    void Init() override;

    Components::QuestDataInfo QuestDataInfo;
    std::vector<RequiredQuest> RequiredQuestsForStart;
};

/// [Quests, Tag] Tells quest containers and quest entities from all others.
class QuestTagComponent final : public BaseComponent {
public:
    static constexpr std::string_view Features[]{"Quest"};
    static constexpr std::string_view RequiredAtContainer[]{"NameComponent", "PredicatesComponent"};
};

/// [Quests, Tag] Marks a quest that the player or a command starts. The check goes by QuestData::IsManualyStarted.
class QuestManualStartTagComponent final : public BaseComponent {};

/// [Quests, Tag] Marks a quest that is done, and waits for the player to take its reward.
class QuestCompletedTagComponent final : public BaseComponent {};

/// [Quests, Tag] Marks a quest whose progress is not kept: it is left out when the active quests are packed.
class RunTimeQuestTagComponent final : public BaseComponent {};

}   // namespace Components
