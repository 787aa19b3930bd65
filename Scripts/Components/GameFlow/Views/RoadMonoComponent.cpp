/*
 * Lists the designer-set fields of the ground and its road lines, and lets a caller set the height
 * of a line by its id.
 */
#include "Scripts/Components/GameFlow/Views/RoadMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable FieldViewMonoComponent::Fields() { return foundation::TableOf<&FieldViewMonoComponent::fieldRenderer>(); }

FieldTable RoadContainer::Fields() {
    return foundation::TableOf<&RoadContainer::RoadTransform, &RoadContainer::Identifier>();
}

FieldTable RoadMonoComponent::Fields() {
    return foundation::TableOf<&RoadMonoComponent::roadContainers, &RoadMonoComponent::AvailableRoads>();
}

void RoadMonoComponent::SetRoadY(std::int32_t id, float y) {
    for (const RoadContainer& road : roadContainers) {
        // Containers with an empty link are skipped, since there is no object to move.
        if (road.Identifier != id || !road.RoadTransform) continue;
        Transform& line = road.RoadTransform->GetTransform();
        // Keeps the line's place along the road and its depth.
        line.SetPosition({line.Position().x, y, line.Position().z});
    }
}

}   // namespace Components
