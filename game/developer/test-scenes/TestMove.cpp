/*
 * Drives a test body from the engine's callbacks: the walker found at the start gives the velocity
 * that each physics step sets, while SetLayer changes layer, look and effector mask together.
 */
#include "game/developer/test-scenes/TestMove.h"

#include "engine/Engine.h"
#include "foundation/Fields.h"

namespace Developer {

FieldTable TestMove::LayerToColor::Fields() {
    return foundation::TableOf<&LayerToColor::layer, &LayerToColor::color, &LayerToColor::sortingOrder>();
}

FieldTable TestMove::Fields() {
    return foundation::TableOf<&TestMove::effector2D, &TestMove::spriteRenderer,
                               &TestMove::sortingOrderForSpineSkeletonAnimation, &TestMove::layerMask>();
}

void TestMove::OnStart() {
    enemyWalker = Object().Get<EnemyWalker>();
    Engine::Current().SetTargetFrameRate(60);
}

void TestMove::OnPhysicsStep() {
    if (enemyWalker) enemyWalker->SetVelocity(enemyWalker->Move());
}

void TestMove::SetLayer(int layer) {
    Object().SetLayer(layer);
    for (const LayerToColor& entry : layerMask) {
        if (entry.layer != layer) continue;
        spriteRenderer->colour = entry.color;
        sortingOrderForSpineSkeletonAnimation->SetSortingOrder(entry.sortingOrder);
    }
    // Set even if no entry matched; colour and sorting order then keep their old values.
    effector2D->mask.bits = Layers::Mask({Layers::Name(layer)});
}

}   // namespace Developer
