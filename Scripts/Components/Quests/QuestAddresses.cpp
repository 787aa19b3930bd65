/*
 * Gives the quest addresses their packed fields, and QuestDataInfo a text form. Each index is tied
 * to a key number within its own type, so changing a number changes how data that is already
 * packed is read.
 */
#include "Scripts/Components/Quests/QuestAddresses.h"

#include "foundation/PackedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::TableOf;

FieldTable QuestStageInfo::Fields() {
    return TableOf<Keyed<&QuestStageInfo::QuestStageIndex, 0>, Keyed<&QuestStageInfo::QuestsHolderIndex, 1>>();
}

FieldTable QuestGroupInfo::Fields() {
    using Self = QuestGroupInfo;
    return TableOf<Keyed<&Self::QuestGroupIndex, 0>, Keyed<&Self::QuestStageIndex, 1>,
                   Keyed<&Self::QuestsHolderIndex, 2>>();
}

// The keys run from the holder inwards, while QuestGroupInfo starts at the group: key 0 is the
// holder here and the group there.
FieldTable QuestDataInfo::Fields() {
    using Self = QuestDataInfo;
    return TableOf<Keyed<&Self::QuestsHolderIndex, 0>, Keyed<&Self::QuestStageIndex, 1>,
                   Keyed<&Self::QuestGroupIndex, 2>, Keyed<&Self::QuestContainerIndex, 3>>();
}

std::string QuestDataInfo::ToString() const {
    return "QuestsHolderIndex: " + std::to_string(QuestsHolderIndex) +
           ", QuestStageIndex: " + std::to_string(QuestStageIndex) + ", QuestGroupIndex " +
           std::to_string(QuestGroupIndex) + ", QuestContainerIndex" + std::to_string(QuestContainerIndex);
}

}   // namespace Components
