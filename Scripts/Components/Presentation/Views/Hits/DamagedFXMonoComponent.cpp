/*
 * Writes the flash value into the sprite's green channel and leaves the other channels alone.
 */
#include "Scripts/Components/Presentation/Views/Hits/DamagedFXMonoComponent.h"

#include "engine/render/SpriteRenderer.h"

namespace Components {

void DamagedFXMonoComponent::Apply(float value) {
    if (auto* const sprite = Object().Get<SpriteRenderer>()) sprite->colour.g = value;
}

}   // namespace Components
