// A battle of the real game in which the caller places the enemies. Tests and benchmarks both use it.
#pragma once

#include "tests/game/RunningGame.h"

class StagedBattle : public RunningGame {
public:
    using RunningGame::RunningGame;

    // Goes to the start of a battle, from a new game or from the last battle. The spawner stays silent, and the tower
    // cannot be destroyed.
    void Begin(const Progress& progress = {});
    void BeginNext();
    void Disarm();   // the weapons stop firing

    // An enemy that walks on a ground line, 0 to 2, with its feet at this offset from the foot of the barrier.
    Entity& Spawn(const std::string& container, glm::vec2 fromBarrier, int line = 1, float health = 1e9f);
    float BarrierEdge() const;
    float Ground(int line) const;
};
