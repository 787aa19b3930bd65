#include "Scripts/Components/Quests/QuestEntityComponents.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"

namespace Components {

FieldTable RequiredQuest::Fields() { return foundation::TableOf<&RequiredQuest::QuestContainer>(); }

QuestDataInfo RequiredQuest::QuestDataInfo() const {
    const auto* const info = QuestContainer->GetComponent<QuestInfoComponent>();
    if (!info)
        throw foundation::DataError("containers/" + QuestContainer->Name() +
                                    ".json is a required quest, but has no QuestInfoComponent");
    Components::QuestDataInfo address = info->QuestDataInfo;
    address.QuestContainerIndex = QuestContainer->ContainerIndex();
    return address;
}

FieldTable QuestInfoComponent::Fields() {
    return foundation::TableOf<&QuestInfoComponent::QuestDataInfo, &QuestInfoComponent::RequiredQuestsForStart>();
}

void QuestInfoComponent::Init() { QuestDataInfo.QuestContainerIndex = Owner->GetContainerIndex(); }

}   // namespace Components
