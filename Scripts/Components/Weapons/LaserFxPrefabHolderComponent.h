#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/actors/Actor.h"

#include <vector>

namespace Components {

// Effects that wait for their next beam.
class LaserFxPrefabHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void InitOnDemand();     // so that the first beams need not wait for theirs
    Entity& GetFromPool();   // a new one when none is left
    void ReleaseLaserFx(Entity& laserFx);

private:
    Entity& Make() const;

    engine::PrefabWith<Runhost::Actor> laserFxActor;
    std::vector<AliveEntity> laserFxPool;
};

}   // namespace Components
