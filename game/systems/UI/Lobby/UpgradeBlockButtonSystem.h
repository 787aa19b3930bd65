#pragma once

#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "game/systems/UI/Lobby/BaseUpgradeButtonSystem.h"

namespace Systems {

/// [UI, Tower, Upgrade] Shows a block's level, health and next price at its left, and asks for the upgrade.
class UpgradeBlockButtonSystem final : public SystemOf<UpgradeBlockButtonSystem, BaseUpgradeButtonSystem> {
public:
    void InitSystem() override { InitButton(); }
    void BeforeDispose() override;

private:
    std::int32_t UIPoint() const override { return Identifiers::Left; }
    Entity* Target() const override { return Block(); }
    std::int32_t UpgradeId(const Entity&) const override { return tag->UpgradeId; }
    void Draw(const Entity& block) override;

    Required<UpgradeTagComponent> tag{this};
    Single<BlocksUpgradeDataComponent> table{this};
};

}   // namespace Systems
