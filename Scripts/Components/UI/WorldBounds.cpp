/*
 * Projects two opposite corners of a UI rectangle through the main camera to get the world area
 * beneath it.
 */
#include "Scripts/Components/UI/WorldBounds.h"

#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "engine/ui/RectTransform.h"
#include "framework/core/EntityManager.h"

namespace Components {

Bounds WorldBounds(const RectTransform& rectangle) {
    const auto* const main = EntityManager::GetSingleComponent<MainCameraComponent>();
    // Without a main camera the result is a default Bounds, which callers must expect.
    if (!main || !main->Camera) return {};
    const auto corners = rectangle.WorldCorners();   // on a canvas, world positions are screen pixels
    return {main->Camera->ScreenToWorld(corners[0]), main->Camera->ScreenToWorld(corners[2])};
}

}   // namespace Components
