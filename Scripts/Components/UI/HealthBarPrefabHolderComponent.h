#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/components/ViewComponents.h"

#include <vector>

namespace Components {

/// [UI, HealthBar, Holder] The pool of health bars. Idle bars wait on their canvas, invisible.
class HealthBarPrefabHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();

    void InitOnDemand();     // fills the pool, so that a battle need not create bars
    Entity& GetFromPool();   // a visible bar; a new one if none is idle
    void ReleaseHPBar(Entity& bar);

    Handle<SceneObject> HPBarCanvas;

private:
    Entity& GetHPBar() const;

    foundation::Needed<Runhost::UIViewReference> UIActor;
    std::vector<AliveEntity> hpBarPool;
};

}   // namespace Components
