/*
 * Describes the ground, road lines and state setter of a location through field tables, and holds
 * their two actions. SetRoadY changes the scene directly, while SetGameState only sends a command.
 */
#include "Scripts/Components/GameFlow/LocationParts.h"

#include "Scripts/Commands/GameFlow.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable FieldViewMonoComponent::Fields() {
    // The rows are static, so they outlive the call that returns them as a table.
    static constexpr FieldRow rows[] = {Field<&FieldViewMonoComponent::fieldRenderer>()};
    return rows;
}

FieldTable RoadContainer::Fields() {
    static constexpr FieldRow rows[] = {Field<&RoadContainer::RoadTransform>(), Field<&RoadContainer::Identifier>()};
    return rows;
}

FieldTable RoadMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&RoadMonoComponent::roadContainers>(),
                                        Field<&RoadMonoComponent::AvailableRoads>()};
    return rows;
}

void RoadMonoComponent::SetRoadY(std::int32_t id, float y) {
    for (const RoadContainer& road : roadContainers) {
        // The search goes on after a match, so each container with this id is moved; an unknown id
        // moves nothing.
        if (road.Identifier != id || !road.RoadTransform) continue;
        Transform& line = road.RoadTransform->GetTransform();
        // Only the height changes; x and z are written back as they were.
        line.SetPosition({line.Position().x, y, line.Position().z});
    }
}

FieldTable SetGameStateMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SetGameStateMonoComponent::gameState>()};
    return rows;
}

void SetGameStateMonoComponent::SetGameState() const {
    EntityManager::Command(ForceGameStateTransitionGlobalCommand{gameState});
}

}   // namespace Components
