/*
 * Shifts a layer along x by moveRatio of the camera's movement, and by half its width more when it
 * lags or leads by a quarter.
 */
#include "Scripts/Components/Presentation/Views/ParallaxLayer.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable ParallaxLayer::Fields() {
    return foundation::TableOf<&ParallaxLayer::moveRatio, &ParallaxLayer::spriteRenderer>();
}

void ParallaxLayer::OnCreated() {
    // A renderer linked in the data takes precedence over the object's own.
    if (!spriteRenderer) spriteRenderer = Object().Get<SpriteRenderer>();
}

void ParallaxLayer::Move(float cameraDistance) {
    const float limit = width / 4;
    float shift = moveRatio * cameraDistance;
    distance += cameraDistance - shift;
    // With width 8 the limit is 2: a lag of 2 moves the layer 4 further, which turns the lag into
    // -2.
    if (distance >= limit) {
        shift += width / 2;
        distance = -limit;
    } else if (distance <= -limit) {
        shift -= width / 2;
        distance = limit;
    }
    GetTransform().SetLocalPosition(GetTransform().LocalPosition() + glm::vec3(shift, 0, 0));
}

}   // namespace Components
