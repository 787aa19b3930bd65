#pragma once

#include "Scripts/Components/Presentation/Effects/AttackEmittersMapComponent.h"
#include "game/systems/Enemies/Attacks/RangeAttackSystem.h"

#include <vector>

namespace Systems {

/// [Enemy, Projectiles] Shoots at the tower from the emitter that belongs to the attack animation now playing.
class MeduzaAttackSystem final : public SystemOf<MeduzaAttackSystem, RangeAttackSystem> {
public:
    void InitAfterView() override;
    void Reset() override { spawnPoints.clear(); }
    void CommandReact(const AnimationEventCommand& command) override;

private:
    Required<AttackEmittersMapComponent> emitters{this};
    // An emitter's order is its place in the view's hierarchy; its own index is not read.
    std::vector<Handle<IndexedSpawnPointMonoComponent>> spawnPoints;
};

}   // namespace Systems
