/*
 * Works out the field's rectangles from what the main camera shows when InitSystem runs. The
 * viewport's corners become world points, their span sets the width of the field's sprite, and the
 * sprite's new bounds then give the lower edge for the air above it. The results go to
 * FieldInfoComponent for others to read.
 */
#include "game/systems/Presentation/FieldSystem.h"

#include "Scripts/Components/GameFlow/Views/RoadMonoComponent.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void FieldSystem::InitSystem() {
    const auto* const main = EntityManager::GetSingleComponent<MainCameraComponent>();
    const auto* const view = Actor ? Actor->TryGetComponent<FieldViewMonoComponent>() : nullptr;
    if (!main || !main->Camera || !view || !view->SpriteRenderer())
        return VOSKDebug::LogError(Owner->ID + " has no field or no camera to fit it to");

    // Viewport coordinates run from 0 to 1 with y upwards, so (0, 1) is the left top corner and
    // (1, 0) the right bottom one.
    const auto at = [&](float x, float y) { return glm::vec2(main->Camera->ViewportToWorld({x, y, 0})); };
    field->Center = at(0.5f, 0.5f);
    field->LeftTopCorner = at(0, 1);
    field->RightBottomCorner = at(1, 0);
    field->CameraToWorldsBounds = {field->Center, field->Center};
    field->CameraToWorldsBounds.Include(field->LeftTopCorner);
    field->CameraToWorldsBounds.Include(field->RightBottomCorner);

    SpriteRenderer& strip = *view->SpriteRenderer();
    strip.SetSize({field->CameraToWorldsBounds.Size().x, strip.Size().y});
    // Read after SetSize, since the bounds must have the stretched width.
    field->FieldBounds = strip.WorldBounds();
    field->AirBounds = {field->Center, field->Center};
    // For a view from (-5, -3) to (5, 3), a margin of 1 and a field top at -1, the air spans (-5,
    // -1) to (5, 2).
    field->AirBounds.Include(field->LeftTopCorner - glm::vec2(0, field->AirTopMargin));
    field->AirBounds.Include({field->RightBottomCorner.x, field->FieldBounds.max.y});
}

}   // namespace Systems
