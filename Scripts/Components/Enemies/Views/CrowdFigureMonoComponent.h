#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/components/Views/LayerSetterComponents.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

#include <string>
#include <vector>

namespace Components {

// Keeps one walker recognisable in the heap. The road lines are staggered and grow darker with distance, neighbours
// wear different heads, riders are drawn behind the faces of their carriers, and only feet on the road cast a shadow.
class CrowdFigureMonoComponent final : public BehaviourOf<CrowdFigureMonoComponent>,
                                       public IHavePhysicsLayer,
                                       public IHaveRendererSorting {
public:
    struct LineLook {
        static FieldTable Fields();
        Layer layer;       // the physics layer of the road line
        float shift = 0;   // how far behind its body the figure is drawn
        Colour tint;
    };

    static FieldTable Fields();
    void SetPhysicsLayer(int layer) override;
    void SetSortingOrder(int sortingOrder) override { lineOrder = sortingOrder; }
    void OnStart() override;
    void OnLateFrame() override;

private:
    void Shift(float newShift);
    void WearNextSkin(int layer);

    Link<SkeletonAnimation> figure;
    Link<SpriteRenderer> shadow;
    std::vector<LineLook> lines;
    std::vector<std::string> skins;   // dealt out in turn with the plain look

    Handle<Runhost::Actor> actor;
    float shift = 0, ground = 0;
    int lineOrder = 0;
};

}   // namespace Components
