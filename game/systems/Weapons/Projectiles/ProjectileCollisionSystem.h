#pragma once

#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

#include <optional>

namespace Systems {

/// [Projectiles, Physics] Executes a projectile's own ability on the first enemy that its volley has not hit yet, and
/// ends the projectile at the ground.
class ProjectileCollisionSystem final
    : public SystemOf<ProjectileCollisionSystem, BaseSystem, IUpdatable, IReactCommand<Trigger2dEnterCommand>> {
public:
    void InitSystem() override;
    void CommandReact(const Trigger2dEnterCommand& command) override;
    void UpdateLocal() override;

private:
    Required<ActionsHolderComponent> actions{this};
    Required<RunhostTransformComponent> transform{this};
    Single<ProjectileBatchesGlobalComponent> batches{this};
    bool hasFirstCollision = false;
    std::optional<float> yLevel;   // the height of the ground
};

}   // namespace Systems
