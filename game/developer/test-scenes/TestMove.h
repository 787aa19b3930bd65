#pragma once

#include "Scripts/Components/Presentation/Views/Skeletons/SortingOrderForSpineSkeletonAnimation.h"
#include "engine/physics/SurfaceEffector.h"
#include "engine/render/SpriteRenderer.h"
#include "game/developer/test-scenes/EnemyWalker.h"

#include <vector>

namespace Developer {

// A body of the physics test scene. It walks by its EnemyWalker, and its colour tells its layer.
class TestMove final : public BehaviourOf<TestMove> {
public:
    struct LayerToColor {
        static FieldTable Fields();
        Layer layer;
        Colour color;
        int sortingOrder = 0;
    };

    static FieldTable Fields();
    void OnStart() override;
    void OnPhysicsStep() override;
    void SetLayer(int layer);

private:
    foundation::Needed<Link<SurfaceEffector>> effector2D;
    foundation::Needed<Link<SpriteRenderer>> spriteRenderer;
    foundation::Needed<Link<SortingOrderForSpineSkeletonAnimation>> sortingOrderForSpineSkeletonAnimation;
    std::vector<LayerToColor> layerMask;   // if a layer has two entries, the later one holds
    Handle<EnemyWalker> enemyWalker;
};

}   // namespace Developer
