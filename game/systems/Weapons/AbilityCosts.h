// Charges the energy cost of a hero's ability, and reports the use to analytics with the balance before the charge.
// The ability's predicates have already checked that the player can afford it.
#pragma once

#include "framework/core/Entity.h"

#include <cstdint>

namespace Systems {

void PayForGrenade(const Entity& ability);
void PayForUltimate(const Entity& ability, std::int32_t weaponId);

}   // namespace Systems
