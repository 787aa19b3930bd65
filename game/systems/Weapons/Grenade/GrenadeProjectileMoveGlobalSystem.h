// Moves grenades on their curves. At the end of the way each goes on as a free body, as fast as the tower.
#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

class GrenadeProjectileMoveGlobalSystem final
    : public SystemOf<GrenadeProjectileMoveGlobalSystem, BaseSystem, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;

private:
    void Release(Entity& grenade) const;

    EntitiesFilter* grenades = nullptr;
};

}   // namespace Systems
