/*
 * Keeps the view's sprite renderer and swaps its sprite on UpdateVisualToLevelCommand. If the
 * renderer or a sprite for that level is lacking, the present sprite stays.
 */
#include "game/systems/Presentation/VisualSystem.h"

namespace Systems {

void VisualSystem::InitAfterView() {
    viewSpriteRenderer = Actor ? Actor->TryGetComponent<ViewSpriteRendererMonoComponent>(true) : nullptr;
}

void VisualSystem::CommandReact(const UpdateVisualToLevelCommand& command) {
    SpriteRenderer* const renderer = viewSpriteRenderer ? viewSpriteRenderer->SpriteRenderer() : nullptr;
    const Sprite* const sprite = visuals->TryGetSpriteForLevel(command.Level);
    if (renderer && sprite) renderer->SetSprite(sprite);
}

}   // namespace Systems
