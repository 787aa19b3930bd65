#include "game/systems/Input/Pointer.h"

#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Presentation/MainCameraComponent.h"
#include "engine/input/InputActions.h"

namespace Systems {

glm::vec3 PointerInWorld(const Core::World& world) {
    const auto* const input = world.GetSingleComponent<InputActionsComponent>();
    const auto* const eye = world.GetSingleComponent<MainCameraComponent>();
    const InputAction* const point = input ? input->TryGetInputAction("Point") : nullptr;
    if (!point || !eye || !eye->Camera) return {};
    return eye->Camera->ScreenToWorld({point->Value(), eye->Camera->nearDistance});
}

}   // namespace Systems
