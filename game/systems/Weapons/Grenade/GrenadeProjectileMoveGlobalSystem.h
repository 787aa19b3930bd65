#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

/// [Projectiles, Movement, Global] Moves grenades along their curves, then releases each as a free body at the tower's
/// speed.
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
