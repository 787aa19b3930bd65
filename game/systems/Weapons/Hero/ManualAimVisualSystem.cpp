#include "game/systems/Weapons/Hero/ManualAimVisualSystem.h"

namespace Systems {

void ManualAimVisualSystem::InitAfterView() {
    marker = Actor ? Actor->TryGetComponent<ManualAimMonoComponent>(true) : nullptr;
    CommandGlobalReact({.IsEnable = false});
}

void ManualAimVisualSystem::CommandGlobalReact(const SetManualAimVisualCommand& command) {
    if (marker) marker->Object().SetActive(command.IsEnable);
}

}   // namespace Systems
