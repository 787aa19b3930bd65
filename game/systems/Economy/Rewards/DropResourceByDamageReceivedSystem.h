#pragma once

#include "Scripts/Commands/Combat.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

/// [Rewards, Damage, Fortress] Gives the entity's reward once for each full step of damage that it has taken.
class DropResourceByDamageReceivedSystem final : public SystemOf<DropResourceByDamageReceivedSystem, BaseSystem,
                                                                 IReactCommand<AfterCommand<DamageCommand<float>>>> {
public:
    static FieldTable Fields();
    void InitSystem() override;
    void CommandReact(const AfterCommand<DamageCommand<float>>& command) override;

private:
    float damageToDropResource = 100;
    float currentDamage = 0;   // taken since the last reward
};

}   // namespace Systems
