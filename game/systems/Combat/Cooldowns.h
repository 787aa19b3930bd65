// Cooldowns: an entity is on cooldown for as long as it holds an OnCooldownTagComponent.
//
// StartCooldown begins one, or begins the running one anew. CooldownGlobalSystem counts them all down and takes the tag
// off. The world and the entity hear of that by RemoveComponentReact…Command<OnCooldownTagComponent>. Whoever takes
// the tag off himself says so to the world with RemoveComponentReactGlobal.
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Entity.h"

namespace Systems {

void StartCooldown(Entity& entity, float seconds);

}   // namespace Systems
