/*
 * Reads the "Point" input action to find the pointer's place in the world and any UI beneath it,
 * looking the action and camera up anew on each call.
 */
#include "game/systems/Input/Pointer.h"

#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "engine/input/InputActions.h"
#include "engine/ui/Canvases.h"

namespace Systems {

namespace {

const InputAction* PointAction(const Core::World& world) {
    const auto* const input = world.GetSingleComponent<InputActionsComponent>();
    return input ? input->TryGetInputAction("Point") : nullptr;
}

}   // namespace

glm::vec3 PointerInWorld(const Core::World& world) {
    const InputAction* const point = PointAction(world);
    const auto* const main = world.GetSingleComponent<MainCameraComponent>();
    // Without the action or a camera, the result is the zero vector.
    if (!point || !main || !main->Camera) return {};
    return main->Camera->ScreenToWorld({point->Value(), main->Camera->nearDistance});
}

bool IsPointerOverUI(const Core::World& world) {
    std::vector<RectTransform*> hits;
    if (const InputAction* const point = PointAction(world)) Canvases::Current().Raycast(point->Value(), hits);
    // Without the action no raycast is made, so the answer is false.
    return !hits.empty();
}

}   // namespace Systems
