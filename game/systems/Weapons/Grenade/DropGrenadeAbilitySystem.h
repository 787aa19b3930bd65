#pragma once

#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/core/Injected.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

#include <glm/vec3.hpp>

namespace Systems {

/// [Abilities, Projectiles] Pays for a grenade and throws it from the hero's hand in front of the tower.
class DropGrenadeAbilitySystem final : public SystemOf<DropGrenadeAbilitySystem, BaseAbilitySystem> {
public:
    static constexpr std::string_view RequiredAtContainer[]{"AbilityPredicateComponent", "AbilityOwnerComponent"};

    void Execute(Entity* owner, Entity* target, bool enable) override;

private:
    void Throw() const;

    Required<AbilityProjectileHolderComponent> projectileHolder{this};
};

}   // namespace Systems
