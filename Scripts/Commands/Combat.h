// Damage, deaths and cooldowns.
#pragma once

#include "foundation/Guid.h"
#include "framework/core/Names.h"

#include <cstdint>

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

/// [Damage] Deals damage to the entity that receives it. If the damage is taken, AfterCommand<DamageCommand<T>>
/// follows.
template <class T> struct DamageCommand {
    Entity* DamageDealer = nullptr;
    std::int32_t DmgType = 0;   // a DamageIdentifier
    T DamageValue{};
};

/// [Damage, GameLogic] Sent by HealthSystem to its own unit, once, when the unit's health has run out.
struct IsDeadCommand {};

// ---- to the world ----------------------------------------------------------------------------------

/// [Player, GameLogic] Tells the world that the hero has died and the battle is lost.
struct PlayerDeadCommand {};

/// [Abilities, UI] Tells the world that an ability's cooldown has begun, so that its button can show it.
struct AbilityOnCooldownCommand {
    float CurrentCooldown = 0;   // seconds
    std::int32_t AbilityIndex = 0;
};

// Asks for the cooldowns of an entity to be reset. No system reacts to it.
struct ResetCooldownsCommand {
    foundation::Guid Target;
};

}   // namespace Commands
