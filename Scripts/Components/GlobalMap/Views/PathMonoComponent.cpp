/*
 * Lights a path through its image's material and gives the positions of its points in list order.
 */
#include "Scripts/Components/GlobalMap/Views/PathMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable PathMonoComponent::Fields() {
    return foundation::TableOf<&PathMonoComponent::pathPoints, &PathMonoComponent::pathImage>();
}

void PathMonoComponent::CheckFields(const foundation::Where& where) const {
    // GetPath returns one position for each point, so an empty list would break its promise of at
    // least one.
    if (pathPoints.empty()) where.Fail("has no pathPoints");
}

void PathMonoComponent::SetRevealProgress(float progress) {
    // Here the value goes in as it is, while the island's material takes 1 - progress.
    pathImage->OwnMaterial().SetFloat("_RevealProgress", progress);
}

std::vector<glm::vec3> PathMonoComponent::GetPath() const {
    std::vector<glm::vec3> positions;
    for (const Link<SceneObject>& point : pathPoints) positions.push_back(point->GetTransform().Position());
    return positions;
}

}   // namespace Components
