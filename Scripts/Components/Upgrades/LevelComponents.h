// How far a block or weapon has been upgraded. Weapons also have stages within a level.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Entity.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

// The most that a table may name as a level or stage, so that the next one and the distance between two never overflow.
inline constexpr int maxLevelOrStage = 1'000'000;

/// [Upgrade, Counters] The upgrade level of a block or a weapon; it selects the row of the upgrade table and the view.
class LevelComponent final : public SimpleIntCounterBaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Level; }
};

/// [Upgrade, Counters, Weapon] The upgrades that a weapon has received within its current level.
class LevelStageComponent final : public SimpleIntCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::LevelStage; }
};

struct Rank {
    int Level = 0, Stage = 0;
    friend auto operator<=>(const Rank&, const Rank&) = default;
};
Rank RankOf(const Entity& entity);   // a missing level or stage counts as 0

}   // namespace Components
