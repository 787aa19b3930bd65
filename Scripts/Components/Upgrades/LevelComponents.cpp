/*
 * Reads an entity's upgrade level and stage into a Rank, which compares by level first and then by
 * stage.
 */
#include "Scripts/Components/Upgrades/LevelComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LevelComponent::Fields() {
    // The inherited counter value is stored under the name "level".
    return foundation::TableOf<foundation::Renamed<&LevelComponent::value, "level">>();
}

Rank RankOf(const Entity& entity) {
    const auto* const level = entity.GetComponent<LevelComponent>();
    const auto* const stage = entity.GetComponent<LevelStageComponent>();
    return {level ? level->Value() : 0, stage ? stage->Value() : 0};
}

}   // namespace Components
