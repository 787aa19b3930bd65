/*
 * Turns required quests into full addresses and compares these with a quest manager's history or
 * with the quests in the assets. An address combines the place stored in the container's
 * QuestInfoComponent with the index of the container itself. Init sets the same index on an
 * entity's own component, so that addresses from both sources can match.
 */
#include "Scripts/Components/Quests/QuestEntityComponents.h"

#include "Scripts/Components/Quests/QuestManagerComponents.h"
#include "Scripts/Components/Quests/QuestsHolderBluePrint.h"
#include "foundation/Fields.h"
#include "framework/core/Entity.h"

#include <algorithm>

namespace Components {

FieldTable RequiredQuest::Fields() { return foundation::TableOf<&RequiredQuest::QuestContainer>(); }

QuestDataInfo RequiredQuest::QuestDataInfo() const {
    const auto* const info = QuestContainer->GetComponent<QuestInfoComponent>();
    if (!info)
        throw foundation::DataError("containers/" + QuestContainer->Name() +
                                    ".json is a required quest, but has no QuestInfoComponent");
    // A copy, so that setting the index leaves the container's own component as it is.
    Components::QuestDataInfo address = info->QuestDataInfo;
    address.QuestContainerIndex = QuestContainer->ContainerIndex();
    return address;
}

bool RequiredQuestHelper::IsQuestsReady(const std::vector<RequiredQuest>* requiredQuests, const Entity& questManager) {
    const auto* const history = questManager.GetComponent<QuestsHistoryComponent>();
    // The history is tested for each quest, not up front, so an empty list is ready even without a
    // history, while a list with entries is not.
    return requiredQuests && std::ranges::all_of(*requiredQuests, [&](const RequiredQuest& required) {
               return history && history->IsCompletedQuest(required.QuestDataInfo());
           });
}

void CheckRequiredQuests(const std::vector<RequiredQuest>& requiredQuests, const foundation::Where& where) {
    const foundation::Where list(where, "RequiredQuestsForStart");
    for (std::size_t i = 0; i < requiredQuests.size(); ++i) {
        const RequiredQuest& required = requiredQuests[i];
        const foundation::Where place(list, i);
        const std::string container = "names containers/" + required.QuestContainer->Name() + ".json, ";
        // Tested before the address is needed: QuestDataInfo would throw for such a container too,
        // but without the place in the list.
        if (!required.QuestContainer->IsHaveComponent<QuestInfoComponent>())
            place.Fail(container + "which has no QuestInfoComponent");
        const auto isRequired = [&](const QuestData* quest) {
            // The whole address has to match, container index included, so a quest at the same
            // place but made from another container doesn't count.
            return quest->QuestDataInfo == required.QuestDataInfo();
        };
        if (std::ranges::none_of(Assets::Current().LoadAll<QuestData>(), isRequired))
            place.Fail(container + "whose QuestInfoComponent has the address of no quest made from it");
    }
}

FieldTable QuestInfoComponent::Fields() {
    return foundation::TableOf<&QuestInfoComponent::QuestDataInfo, &QuestInfoComponent::RequiredQuestsForStart>();
}

void QuestInfoComponent::CheckFields(const foundation::Where& where) const {
    CheckRequiredQuests(RequiredQuestsForStart, where);
}

// Needs Owner to be set. Data may leave the index out, and it would then stay 0.
void QuestInfoComponent::Init() { QuestDataInfo.QuestContainerIndex = Owner->GetContainerIndex(); }

}   // namespace Components
