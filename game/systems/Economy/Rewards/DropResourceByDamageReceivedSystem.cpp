#include "game/systems/Economy/Rewards/DropResourceByDamageReceivedSystem.h"

#include "Scripts/Commands/Economy.h"
#include "foundation/Fields.h"

namespace Systems {

FieldTable DropResourceByDamageReceivedSystem::Fields() {
    return foundation::TableOf<foundation::AtLeast<&DropResourceByDamageReceivedSystem::damageToDropResource, 1>>();
}

void DropResourceByDamageReceivedSystem::CommandReact(const AfterCommand<DamageCommand<float>>& command) {
    currentDamage += command.Value.DamageValue;
    if (currentDamage < damageToDropResource) return;

    const int steps = static_cast<int>(currentDamage / damageToDropResource);
    currentDamage -= static_cast<float>(steps) * damageToDropResource;
    for (int step = 0; step < steps; ++step) Owner->Command(ExecuteReward{.Owner = Owner});
}

}   // namespace Systems
