/*
 * Computes what energy levels cost and yield. The numbers of the curve start from defaults or
 * data, and Setup replaces all four together, while the level and the generation rate live in
 * components of their own, found through SingleOf. Amounts that must be whole go through Rounded.
 */
#include "Scripts/Components/Economy/EnergyComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"
#include "framework/core/SingleOf.h"

#include <algorithm>
#include <cmath>

namespace Components {

using foundation::AtLeast;
using foundation::Keyed;
using foundation::SavedCount;

namespace {

// Ties go to the even number. The limit keeps a price that a sheet has driven up within an int.
int Rounded(float amount) { return static_cast<int>(std::min(std::nearbyint(amount), 1e9f)); }

}   // namespace

FieldTable EnergyRewardBonusComponent::Fields() {
    return foundation::TableOf<AtLeast<&EnergyRewardBonusComponent::regenerationMultiplier, 0>>();
}

// A rate of 0.22 per second gives 0.22 * 45 = 9.9, so 10 energy.
int EnergyRewardBonusComponent::GetBonusValue() const {
    return Rounded(SingleOf<EnergyGenerationComponent>().Value() * regenerationMultiplier);
}

FieldTable EnergyUpgradeComponent::Fields() {
    using Self = EnergyUpgradeComponent;
    return foundation::TableOf<AtLeast<&Self::regenerationBaseValue, 0>, AtLeast<&Self::regenerationUpgradeValue, 0>,
                               AtLeast<&Self::upgradeBaseCost, 0>, AtLeast<&Self::upgradeCostUpgradeMultiplier, 0>>();
}

void EnergyUpgradeComponent::Setup(const EnergyUpgradeDataContainer& curve) {
    regenerationBaseValue = curve.RegenerationBaseValue;
    regenerationUpgradeValue = curve.RegenerationUpgradeValue;
    upgradeBaseCost = curve.UpgradeBaseCost;
    upgradeCostUpgradeMultiplier = curve.UpgradeCostUpgradeMultiplier;
}

// Grows in a straight line: with the defaults, level 5 gives 0.2 + 0.02 * 5 = 0.3.
float EnergyUpgradeComponent::GetRegenerationValue(int level) const {
    return regenerationBaseValue + regenerationUpgradeValue * static_cast<float>(level);
}

// Rounds at each step, so every price builds on the rounded one before it: with the defaults 9
// becomes 11, 13, then 15 at level 3. Level 0 or below gives the base cost.
int EnergyUpgradeComponent::GetUpgradeCost(int level) const {
    int cost = upgradeBaseCost;
    for (int step = 0; step < level; ++step) {
        const int next = Rounded(upgradeCostUpgradeMultiplier * static_cast<float>(cost));
        // A step depends on nothing but the cost, so a cost that repeats once repeats for ever.
        // With a multiplier of 1 or more, this also ends the loop at the limit of 1e9.
        if (next == cost) break;   // it stays there, however high the level
        cost = next;
    }
    return cost;
}

int EnergyUpgradeCostProviderComponent::GetCurrentUpgradeCost() const {
    const int level = SingleOf<EnergyLevelComponent>().Value;
    return SingleOf<EnergyUpgradeComponent>().GetUpgradeCost(level);
}

FieldTable EnergyLevelComponent::Fields() {
    return foundation::TableOf<Keyed<SavedCount<&EnergyLevelComponent::Value>, 0>>();
}

}   // namespace Components
