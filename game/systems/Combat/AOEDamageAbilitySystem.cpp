#include "game/systems/Combat/AOEDamageAbilitySystem.h"

#include "game/systems/Combat/Damage.h"

namespace Systems {

void AOEDamageAbilitySystem::Execute(Entity* owner, Entity* /*target*/, bool enable) {
    if (const auto damage = enable ? DamageOf(*Owner) : std::nullopt)
        area.HurtInCircle(transform->Position(), radius->radius, contactFilter->Filter2D, owner, *damage);
}

}   // namespace Systems
