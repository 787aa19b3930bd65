/*
 * Collects the background's layers once at creation and forwards each camera movement to them.
 */
#include "Scripts/Components/Presentation/Views/Motion/ParallaxBackgroundMonoComponent.h"

namespace Components {

void ParallaxBackgroundMonoComponent::OnCreated() {
    for (ParallaxLayer* const layer : Object().GetAllBelow<ParallaxLayer>(Search::ActiveOnly)) layers.push_back(layer);
}

void ParallaxBackgroundMonoComponent::Move(float cameraDistance) {
    // A handle is tested first, since a layer may be gone by now.
    for (const auto& layer : layers)
        if (layer) layer->Move(cameraDistance);
}

}   // namespace Components
