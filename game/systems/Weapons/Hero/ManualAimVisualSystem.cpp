#include "game/systems/Weapons/Hero/ManualAimVisualSystem.h"

namespace Systems {

void ManualAimVisualSystem::InitAfterView() {
    marker = Actor ? Actor->TryGetComponent<ManualAimMonoComponent>(true) : nullptr;
    CommandGlobalReact({.IsEnable = false});
}

// The view returns to its pool, and is drawn for a frame before its next weapon finds the marker.
void ManualAimVisualSystem::Reset() {
    CommandGlobalReact({.IsEnable = false});
    marker = {};
}

void ManualAimVisualSystem::CommandGlobalReact(const SetManualAimVisualCommand& command) {
    if (marker) marker->Object().SetActive(command.IsEnable);
}

}   // namespace Systems
