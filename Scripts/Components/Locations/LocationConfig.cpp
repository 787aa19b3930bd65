/*
 * Holds the data of a location and answers which stage, enemy stats or enemy actor applies. The
 * Fields tables set the lower bounds of the numbers, and ReadJson refuses an asset whose stages
 * are missing or out of order. The battle's questions are then answered by linear searches through
 * the lists. Lookups that return a pointer point into this data, so the result must not outlive
 * the config or a change to its lists.
 */
#include "Scripts/Components/Locations/LocationConfig.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

using foundation::AtLeast;
using foundation::TableOf;

FieldTable EnemyStatsData::Fields() {
    using Self = EnemyStatsData;
    return TableOf<&Self::EnemyType, AtLeast<&Self::SpawnChance, 0>, AtLeast<&Self::MoveSpeed, 0>,
                   AtLeast<&Self::Health, 0>, AtLeast<&Self::Damage, 0>>();
}

FieldTable EndBlockerContainer::Fields() { return TableOf<&EndBlockerContainer::Blocker>(); }

FieldTable RewardContainer::Fields() { return TableOf<&RewardContainer::Reward>(); }

FieldTable StageContainer::Fields() {
    using Self = StageContainer;
    // A length of at least 0 matters to GetStageByDistance, whose running sum must not fall from
    // stage to stage.
    return TableOf<&Self::Order, AtLeast<&Self::Length, 0>, AtLeast<&Self::SpawnInterval, 0>, &Self::EndBlocker,
                   &Self::Reward, &Self::EnemyStats>();
}

const EnemyStatsData* StageContainer::TryGetEnemyStatsDataByType(std::int32_t enemyType) const {
    const auto found = std::ranges::find(EnemyStats, enemyType, [](const auto& stats) { return stats.EnemyType.Id; });
    return found == EnemyStats.end() ? nullptr : &*found;
}

FieldTable TypeToEnemy::Fields() { return TableOf<&TypeToEnemy::Type, &TypeToEnemy::Enemy>(); }

FieldTable LocationConfigContainer::Fields() {
    using Self = LocationConfigContainer;
    return TableOf<&Self::Priority, &Self::ParallaxView, &Self::TypeToEnemyMap, &Self::Stages>();
}

float LocationConfigContainer::TotalLength() const {
    float length = 0;
    for (const StageContainer& stage : Stages) length += stage.Length;
    return length;
}

// A stage runs from its start up to, but not including, its end. With lengths 10, 20 and 30,
// distance 9 is in the first stage, 10 already in the second, and 60 or more falls through to the
// last. A stage of length 0 is passed over unless the distance is negative or it is the last one.
const StageContainer& LocationConfigContainer::GetStageByDistance(float distance) const {
    float end = 0;
    for (const StageContainer& stage : Stages) {
        end += stage.Length;
        if (end > distance) return stage;
    }
    // With no stages the index wraps round to a huge number, and at() throws instead of reading
    // outside the list.
    return Stages.at(Stages.size() - 1);
}

const StageContainer* LocationConfigContainer::TryGetStageByIndex(int index) const {
    // The sign is tested before the cast, which would turn a negative index into a huge one.
    return index >= 0 && index < std::ssize(Stages) ? &Stages[static_cast<std::size_t>(index)] : nullptr;
}

const ActorContainer* LocationConfigContainer::TryGetEnemyActorContainerByType(std::int32_t enemyType) const {
    const auto found = std::ranges::find(TypeToEnemyMap, enemyType, [](const auto& entry) { return entry.Type.Id; });
    // Null means that the type has no entry; the first entry wins if there are two.
    return found == TypeToEnemyMap.end() ? nullptr : found->Enemy.get();
}

FieldTable LocationVisualConfigContainer::Fields() {
    using Self = LocationVisualConfigContainer;
    return TableOf<&Self::ColorIcon, &Self::BWIcon, &Self::ParticleIcon, &Self::LocationName>();
}

FieldTable LocationConfigBluePrint::Fields() {
    return TableOf<foundation::BaseFields<LocationConfigBluePrint, LocationVisualConfigContainer>,
                   foundation::BaseFields<LocationConfigBluePrint, LocationConfigContainer>>();
}

void LocationConfigBluePrint::ReadJson(const foundation::Json& json, const foundation::Where& where) {
    using foundation::Where;
    // This must come first, because the checks below look at the fields that it reads.
    Asset::ReadJson(json, where);
    if (!ParallaxView)
        Where(where, "ParallaxView").Fail("is missing: we dont have AssetReference for location " + Name());
    const Where stages(where, "Stages");
    if (Stages.empty()) stages.Fail("is empty: we dont have stages for location " + Name());
    for (std::size_t i = 0; i < Stages.size(); ++i)
        if (std::cmp_not_equal(Stages[i].Order, i))
            Where(stages, i).Fail("must have the Order " + std::to_string(i) + ", its place in the list");
}

}   // namespace Components
