// Blows and deaths.
#pragma once

#include "framework/core/Names.h"

#include <cstdint>

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

// To whoever is hurt. When that took it, AfterCommand<DamageCommand<T>> follows.
template <class T> struct DamageCommand {
    Entity* DamageDealer = nullptr;
    std::int32_t DmgType = 0;   // a DamageIdentifier
    T DamageValue{};
};

struct IsDeadCommand {};   // to a unit that has just died

// ---- to the world ----------------------------------------------------------------------------------

struct PlayerDeadCommand {};

struct AbilityOnCooldownCommand {
    float CurrentCooldown = 0;   // seconds
    std::int32_t AbilityIndex = 0;
};

}   // namespace Commands
