// Slows the target down while it is on. Several units can do that to one target.
#pragma once

#include "Scripts/Components/Abilities/StatusAbilityComponents.h"
#include "framework/core/Injected.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"

namespace Systems {

class SlowDownAbilitySystem final : public SystemOf<SlowDownAbilitySystem, BaseAbilitySystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

private:
    Required<SlowDownConfigComponent> config{this};
};

}   // namespace Systems
