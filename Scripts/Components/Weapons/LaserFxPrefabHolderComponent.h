#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/actors/Actor.h"

#include <vector>

namespace Components {

/// [Weapon, FX, Holder] The prefab and the pool of beam effects that DrawLaserAttackGlobalSystem hands out.
class LaserFxPrefabHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void InitOnDemand();     // fills the pool, so that the first beams create no effects
    Entity& GetFromPool();   // creates an effect if the pool is empty
    void ReleaseLaserFx(Entity& laserFx);

private:
    Entity& CreateLaserFx() const;

    foundation::Needed<engine::PrefabWith<Runhost::Actor>> laserFxActor;
    std::vector<AliveEntity> laserFxPool;
};

}   // namespace Components
