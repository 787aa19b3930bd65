// Cooldowns: an entity is on cooldown for as long as it holds an OnCooldownTagComponent.
//
// StartCooldown starts or restarts one. CooldownGlobalSystem counts it down, removes the tag, and sends
// RemoveComponentReact…Command<OnCooldownTagComponent> to the world and the entity. Other code that removes the tag
// must call RemoveComponentReactGlobal.
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Entity.h"

namespace Systems {

void StartCooldown(Entity& entity, float seconds);

}   // namespace Systems
