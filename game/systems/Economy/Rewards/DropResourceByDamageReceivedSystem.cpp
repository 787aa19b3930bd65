#include "game/systems/Economy/Rewards/DropResourceByDamageReceivedSystem.h"

#include "Scripts/Commands/Economy.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>

namespace Systems {

namespace {

// Damage beyond the last of the health counts too, so a mistyped balance sheet could ask for millions of rewards.
constexpr float mostRewardsForOneHit = 10'000;

}   // namespace

FieldTable DropResourceByDamageReceivedSystem::Fields() {
    return foundation::TableOf<&DropResourceByDamageReceivedSystem::damageToDropResource>();
}

void DropResourceByDamageReceivedSystem::InitSystem() {
    if (damageToDropResource <= 0) damageToDropResource = 1;   // a step of 0 would pay without end
    currentDamage = 0;
}

void DropResourceByDamageReceivedSystem::CommandReact(const AfterCommand<DamageCommand<float>>& command) {
    currentDamage += command.Value.DamageValue;
    if (currentDamage < damageToDropResource) return;

    const int steps = static_cast<int>(std::min(mostRewardsForOneHit, currentDamage / damageToDropResource));
    currentDamage = std::isfinite(currentDamage) ? std::fmod(currentDamage, damageToDropResource) : 0;
    for (int step = 0; step < steps; ++step) Owner->Command(ExecuteReward{.Owner = Owner});
}

}   // namespace Systems
