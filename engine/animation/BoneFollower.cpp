/*
 * Copies the place of one bone to the object's local transform late in each frame. The skeleton is
 * looked up on the parent, so the bone's place, measured in the figure's space, fits as a local
 * one. Without a parent, skeleton or bone the transform stays as it was.
 */
#include "engine/animation/BoneFollower.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <cmath>

namespace engine {

void BoneFollower::OnLateFrame() {
    const SceneObject* parent = Object().Parent();
    const auto* figure = parent ? parent->Get<SkeletonAnimation>() : nullptr;
    const glm::mat3x2* place = figure ? figure->PlaceOf(bone) : nullptr;
    if (!place) return;
    const glm::vec2 right = (*place)[0], up = (*place)[1], at = (*place)[2];
    Transform& transform = GetTransform();
    // Only x and y come from the bone; z stays as set, since the figure is flat.
    transform.SetLocalPosition(glm::vec3(at * referenceUnit, transform.LocalPosition().z));
    // The bone's x axis holds both turn and scale: (0, 2) means 90 degrees and a width of 2.
    transform.SetLocalRotation(glm::angleAxis(std::atan2(right.y, right.x), glm::vec3(0, 0, 1)));
    transform.SetLocalScale({glm::length(right), glm::length(up), 1});
}

foundation::FieldTable BoneFollower::Fields() { return foundation::TableOf<&BoneFollower::bone>(); }

}   // namespace engine
