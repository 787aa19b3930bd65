/*
 * Converts between world, viewport and screen coordinates for a camera that never turns: x and y
 * are shifted and scaled, z is only shifted. The screen conversions go through the viewport ones,
 * and these rest on ViewSize, so a change there reaches them all.
 */
#include "engine/render/Camera.h"

#include "engine/render/Screen.h"
#include "engine/scene/Transform.h"
#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable Camera::Fields() {
    return foundation::TableOf<foundation::AtLeast<&Camera::halfHeight, 0.01>, &Camera::nearDistance>();
}

// The height is fixed and the width follows the picture's shape: a half height of 9.6 on 1080 by
// 1920 pixels shows 10.8 by 19.2 units.
glm::vec2 Camera::ViewSize() const {
    const glm::vec2 picture = Screen::Current().Size();
    return glm::vec2(picture.x / picture.y, 1) * (2 * halfHeight);
}

glm::vec3 Camera::ViewportToWorld(const glm::vec3& point) const {
    return GetTransform().Position() + glm::vec3((glm::vec2(point) - 0.5f) * ViewSize(), point.z);
}

glm::vec3 Camera::WorldToViewport(const glm::vec3& point) const {
    const glm::vec3 seen = point - GetTransform().Position();
    return {glm::vec2(seen) / ViewSize() + 0.5f, seen.z};
}

glm::vec3 Camera::ScreenToWorld(const glm::vec3& point) const {
    return ViewportToWorld({glm::vec2(point) / glm::vec2(Screen::Current().Size()), point.z});
}

glm::vec3 Camera::WorldToScreen(const glm::vec3& point) const {
    const glm::vec3 seen = WorldToViewport(point);
    return {glm::vec2(seen) * glm::vec2(Screen::Current().Size()), seen.z};
}

// WorldToScreen as a matrix. One scale serves both axes because ViewSize keeps the picture's
// proportions; the last column is where the world's origin lands.
glm::mat4 Camera::ToPicture() const {
    const float pixels = static_cast<float>(Screen::Current().Size().y) / (2 * halfHeight);
    return {{pixels, 0, 0, 0}, {0, pixels, 0, 0}, {0, 0, 1, 0}, {WorldToScreen({0, 0, 0}), 1}};
}

}   // namespace engine
