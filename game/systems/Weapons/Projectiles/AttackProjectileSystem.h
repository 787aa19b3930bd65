// The base of abilities that shoot. A shot is an entity of its own with a pooled view. It leaves the muzzle of the
// ability's owner, or of the system's own entity if that is not an ability.
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

#include <optional>

namespace Systems {

class AttackProjectileSystem
    : public Reacting<BaseAbilitySystem, IReactCommand<AddComponentReactLocalCommand<ViewReadyTagComponent>>> {
public:
    void InitSystem() override;
    void Execute(Entity* owner, Entity* target, bool enable) override;
    void CommandReact(const AddComponentReactLocalCommand<ViewReadyTagComponent>&) override { InitSystem(); }
    using BaseAbilitySystem::CommandReact;

protected:
    struct Shot {
        float speed = 0;
        float angle = 0;   // degrees from the muzzle's direction
        int batchId = 0;
        std::optional<float> groundLevel;
    };

    virtual int WarmupCount() const = 0;   // how many views the pool creates in advance
    virtual void Shoot() = 0;
    void Launch(const Shot& shot) const;

private:
    Entity* Shooter() const;
    SpawnPointMonoComponent* FindMuzzle() const;

    Required<ProjectileHolderComponent> projectileHolder{this};
    Required<CooldownComponent> cooldown{this};   // started on the shooter, not on the ability
    Handle<SpawnPointMonoComponent> muzzle;
};

}   // namespace Systems
