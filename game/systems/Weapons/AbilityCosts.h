// What it takes to use one of the hero's abilities: its price in energy, which nobody tests here, since the ability's
// predicates did. Analytics hear of it with the energy that was there before.
#pragma once

#include "framework/core/Entity.h"

#include <cstdint>

namespace Systems {

void PayForGrenade(const Entity& ability);
void PayForUltimate(const Entity& ability, std::int32_t weaponId);

}   // namespace Systems
