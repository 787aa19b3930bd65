// What happened in one battle, and the listener that writes it down. The listener changes nothing in the game.
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/System.h"

#include <vector>

struct BattleRecord {
    int purchases = 0;   // in the lobby before it
    float seconds = 0, distance = 0;
    int fortresses = 0;   // how many fell
    int gold = 0;
    bool isWon = false;
    int largestCrowd = 0, highestPile = 0;   // counted in enemies at the tower
    float damage = 0, ultimateDamage = 0;    // without what went beyond an enemy's last health
};

// The living monsters and fortresses that are at most this far ahead of the tower's middle.
std::vector<VOSKFramework::Core::Entity*> EnemiesNear(const VOSKFramework::Core::Entity& tower, float distance);

// Records the battle from its first frame until it is decided. It must be destroyed before the game quits.
class BattleRecorder {
public:
    BattleRecorder();
    ~BattleRecorder();
    BattleRecorder(const BattleRecorder&) = delete;

    bool IsDecided() const;
    const BattleRecord& Record() const;

private:
    class Listener;
    const foundation::Ref<Listener> listener;
};
