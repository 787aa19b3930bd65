#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

// Hides a projectile's sprites and disables its collider, while its entity lives on.
class BaseHideOnCollisionSystem : public Reacting<BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void InitSystem() override { Show(true); }   // another shot may have hidden this view

protected:
    void Show(bool isShown);

private:
    Required<Collider2DComponent> collider{this};
    Required<VisualSpriteRenderersComponent> renderers{this};
};

/// [Projectiles, Visual] Hides a projectile when it meets a living enemy.
class HideOnCollisionSystem final : public SystemOf<HideOnCollisionSystem, BaseHideOnCollisionSystem> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
};

/// [Projectiles, Tower] Hides an enemy's projectile when it meets the tower's base.
class HideOnCollisionWithTowerSystem final
    : public SystemOf<HideOnCollisionWithTowerSystem, BaseHideOnCollisionSystem> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
};

}   // namespace Systems
