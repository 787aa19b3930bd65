#pragma once

#include "Scripts/Components/Abilities/StatusAbilityComponents.h"
#include "framework/core/Injected.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

/// [Abilities, Movement] Slows the target down while the ability is on. The modifiers of several units add up.
class SlowDownAbilitySystem final : public SystemOf<SlowDownAbilitySystem, BaseAbilitySystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

private:
    Required<SlowDownConfigComponent> config{this};
};

}   // namespace Systems
