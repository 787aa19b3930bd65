// What the deaths of monsters and fortresses share.
#pragma once

#include "foundation/Log.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <functional>

namespace Systems {

constexpr float secondsUntilRemoval = 1.5f;   // from the death; the animation and the coins' flight begin in this time

// Runs a step whose content designers choose, such as a reward or an action. A step that fails is logged, and the death
// goes on. A step is skipped if an earlier one has destroyed the unit.
inline void RunDeathStep(const AliveEntity& unit, const std::function<void()>& step) {
    if (unit.IsAlive()) foundation::Log::Guard(std::string(unit.Entity->ID), step);
}

}   // namespace Systems
