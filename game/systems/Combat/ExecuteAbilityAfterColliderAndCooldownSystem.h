#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Abilities, Physics] A fuse: starts a cooldown when its entity hits the ground, and executes the entity's own
/// ability when that ends.
class ExecuteAbilityAfterColliderAndCooldownSystem final
    : public SystemOf<ExecuteAbilityAfterColliderAndCooldownSystem, BaseSystem, IReactCommand<Collision2dCommand>,
                      IReactCommand<RemoveComponentReactLocalCommand<OnCooldownTagComponent>>> {
public:
    void CommandReact(const Collision2dCommand& command) override;
    void CommandReact(const RemoveComponentReactLocalCommand<OnCooldownTagComponent>&) override;

private:
    Required<CooldownComponent> cooldown{this};
};

}   // namespace Systems
