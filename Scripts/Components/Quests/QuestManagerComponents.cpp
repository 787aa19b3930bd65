/*
 * Keeps a quest manager's running quests as live entities, and turns them into addresses and back
 * for a sync. Activate makes an entity from quest data and lists it in ActiveQuests. BeforeSync
 * writes the addresses to QuestIndeces; AfterSync disposes of the old entities, and
 * MakeUnpackedQuests makes new ones from the addresses. If the owner isn't initialised by then,
 * areQuestsToBeMade holds that step back until AfterInit.
 */
#include "Scripts/Components/Quests/QuestManagerComponents.h"

#include "foundation/Log.h"
#include "foundation/PackedFields.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

#include <utility>

namespace Components {

using foundation::Keyed;
using foundation::Runtime;
using foundation::TableOf;

FieldTable BaseQuestsHolderComponent::Fields() {
    return TableOf<&BaseQuestsHolderComponent::QuestsHolderBluePrintReference>();
}

const QuestsHolderBluePrint& BaseQuestsHolderComponent::GetQuestsHolder() const {
    // The error names the actual component type, since several holders can share this base.
    if (!QuestsHolderBluePrintReference)
        throw foundation::DataError("we dont have reference on " +
                                    std::string(TypesMap::GetComponentInfo(GetTypeHashCode())->Name));
    return *QuestsHolderBluePrintReference;
}

FieldTable QuestsStateComponent::Fields() {
    using Self = QuestsStateComponent;
    // ActiveQuests isn't listed, as it holds live entities: QuestIndeces stands in for it.
    return foundation::RecordOf<&Self::ActiveStages, &Self::ActiveGroups, &Self::QuestIndeces>();
}

// Compares the container index alone, not the place in the holder. Entries whose entity has died
// are passed over, not removed.
Entity* QuestsStateComponent::TryGetActiveQuest(const QuestDataInfo& address) const {
    for (const AliveEntity& quest : ActiveQuests)
        if (quest.IsAlive() && quest.Entity->GetContainerIndex() == address.QuestContainerIndex) return quest.Entity;
    return nullptr;
}

bool QuestsStateComponent::IsActiveAndReadyForManualCompleteQuest(const QuestDataInfo& address) const {
    const Entity* const quest = TryGetActiveQuest(address);
    return quest && quest->ContainsMask<QuestCompletedTagComponent>();
}

AliveEntity QuestsStateComponent::Activate(const QuestData& quest) {
    const AliveEntity entity = &GetEntity(quest.GetContainer());
    // Set before Init, so that code which runs there already finds the address. A container
    // without the component gets one here.
    entity.Entity->GetOrAddComponent<QuestInfoComponent>().QuestDataInfo = quest.QuestDataInfo;
    // Listed before Init as well, so that code which runs there finds the quest in ActiveQuests.
    // The catch below takes it out again.
    ActiveQuests.push_back(entity);
    try {
        entity.Entity->Init();
    } catch (...) {   // a half-made quest would count as active for ever, and could never complete
        std::erase(ActiveQuests, entity);
        // Init may have disposed of the entity before it threw, hence the test.
        if (entity.IsAlive()) entity.Entity->Dispose();
        throw;
    }
    return entity;
}

// Builds the list anew each time. Of three quests, one dead and one tagged as run-time, a single
// address remains.
void QuestsStateComponent::BeforeSync() {
    QuestIndeces.clear();
    for (const AliveEntity& quest : ActiveQuests)
        if (quest.IsAlive() && !quest.Entity->ContainsMask<RunTimeQuestTagComponent>())
            QuestIndeces.push_back(quest.Entity->GetOrAddComponent<QuestInfoComponent>().QuestDataInfo);
}

void QuestsStateComponent::AfterSync() {
    for (const AliveEntity& quest : std::exchange(ActiveQuests, {}))   // or it would run, and pay, beside its successor
        if (quest.IsAlive()) foundation::Log::Guard(quest.Entity->ID, [&] { quest.Entity->Dispose(); });
    // Has to be set before the call below, which does nothing without it. An empty list clears it,
    // so that AfterInit has nothing left to make.
    areQuestsToBeMade = !QuestIndeces.empty();
    // The state of a copied entity is unpacked before it has an owner. Its quests are made in AfterInit.
    if (Owner && Owner->IsInited) MakeUnpackedQuests();
}

void QuestsStateComponent::AfterInit() {
    foundation::Log::Guard(Owner->ID, [this] { MakeUnpackedQuests(); });
}

void QuestsStateComponent::MakeUnpackedQuests() {
    // Cleared as it is read: AfterSync and AfterInit both lead here, and a second pass would make
    // each quest twice.
    if (!std::exchange(areQuestsToBeMade, false)) return;
    const QuestsHolderBluePrint& holder = Owner->GetOrAddComponent<QuestsHolderComponent>().GetQuestsHolder();
    // Goes through a copy, because Activate runs Init, and a change to QuestIndeces from there,
    // such as the clear in BeforeSync, would break the loop.
    for (const QuestDataInfo& address : std::vector(QuestIndeces)) {
        // The address leads to the group, and the container index picks the quest within it. If
        // either is not found, the address is logged and the loop goes on to the next.
        const QuestGroup* const group = holder.TryGetGroup(address);
        if (const QuestData* const quest =
                group ? group->GetDataByContainerIndex(address.QuestContainerIndex) : nullptr)
            foundation::Log::Guard(quest->Name(), [&] { Activate(*quest); });
        else
            foundation::Log::Error("we dont have quest container for index " +
                                   std::to_string(address.QuestContainerIndex));
    }
}

FieldTable QuestsHistoryComponent::Fields() {
    using Self = QuestsHistoryComponent;
    // The key numbers tell the completed stages, groups and quests apart in packed data, so a
    // further keyed field needs a number of its own.
    return TableOf<&Self::Identifier, Keyed<Runtime<&Self::CompletedStages>, 0>,
                   Keyed<Runtime<&Self::CompletedGroups>, 1>, Keyed<Runtime<&Self::CompletedQuests>, 2>>();
}

}   // namespace Components
