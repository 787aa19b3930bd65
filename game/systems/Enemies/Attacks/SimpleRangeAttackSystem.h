#pragma once

#include "game/systems/Enemies/Attacks/RangeAttackSystem.h"

namespace Systems {

/// [Enemy, Projectiles] Shoots at the tower from the one spawn point of a flyer's view.
class SimpleRangeAttackSystem final : public SystemOf<SimpleRangeAttackSystem, RangeAttackSystem> {
public:
    void InitAfterView() override;
    void Reset() override { spawnPoint = {}; }
    void CommandReact(const AnimationEventCommand& command) override;

private:
    Handle<SpawnPointMonoComponent> spawnPoint;
};

}   // namespace Systems
