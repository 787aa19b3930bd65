#include "Scripts/Components/Presentation/Views/Motion/ParallaxLayer.h"

#include "foundation/Fields.h"

#include <cmath>

namespace Components {

FieldTable ParallaxLayer::Fields() {
    return foundation::TableOf<&ParallaxLayer::moveRatio, &ParallaxLayer::spriteRenderer>();
}

void ParallaxLayer::OnCreated() {
    if (!spriteRenderer) spriteRenderer = Object().Get<SpriteRenderer>();
}

void ParallaxLayer::Move(float cameraDistance) {
    const float period = width / 2;
    float shift = moveRatio * cameraDistance;
    distance += cameraDistance - shift;
    if (period > 0) {
        // The remainder is kept, or the layer would drift out of view on a long road.
        const float jump = std::round(distance / period) * period;
        shift += jump;
        distance -= jump;
    }
    GetTransform().SetLocalPosition(GetTransform().LocalPosition() + glm::vec3(shift, 0, 0));
}

}   // namespace Components
