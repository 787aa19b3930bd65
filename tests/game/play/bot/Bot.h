// A player for the real game. It reads the game's state as a person reads the screen, and acts by touches alone.
// It leaves the aiming to the hero, and watches no advertisements. docs/balance.md says what its results should be.
#pragma once

#include "tests/game/RunningGame.h"
#include "tests/game/play/bot/BattleRecord.h"

#include <random>

struct Habits {
    // The purchases that arm the blocks, from the bottom up. What gold is left goes into the cheapest upgrades.
    std::vector<std::int32_t> weapons = {
        Identifiers::AddSawWeaponToTowerBlock,    Identifiers::AddPlasmaWeaponToTowerBlock,
        Identifiers::AddPlasmaWeaponToTowerBlock, Identifiers::AddLaserWeaponToTowerBlock,
        Identifiers::AddLaserWeaponToTowerBlock,  Identifiers::AddLaserWeaponToTowerBlock};
    bool buysAtRandom = false;   // in place of the above
    bool usesAbilities = true;
};

class Bot {
public:
    explicit Bot(RunningGame& game, Habits habits = {}, unsigned seed = 0)
        : game(game), habits(std::move(habits)), random(seed) {}

    // Goes through whatever windows there are to the next battle, shopping on the way. Returns the number of purchases.
    int GoToBattle();
    void GoToLobbyOrBattle();   // a new player's first battle has no lobby before it
    int Shop();
    // From the battle's first frame to the first frame of the state after it.
    BattleRecord Fight();
    BattleRecord PlayOneTry();
    std::vector<BattleRecord> PlayUntilWin(std::size_t mostTries);

private:
    // A button of the lobby that the player can afford.
    struct Offer {
        std::int32_t purchase = 0;   // 0 for the upgrade of a block or a weapon
        const RunningGame::Entity* block = nullptr;
        int price = 0;
        glm::vec2 pixel{0};
    };
    std::vector<Offer> Offers() const;
    std::optional<Offer> Choose(std::vector<Offer> offers);
    std::optional<Offer> NextArmament(const std::vector<Offer>& offers) const;
    void MoveBlockIfAsked();

    void UseAbilities();
    bool IsWorthAnAbility() const;
    bool TapIfUsable(std::string_view path);

    RunningGame& game;
    const Habits habits;
    std::mt19937 random;   // its own, so that its choices leave the game's chance alone
    std::size_t ultimatesUsed = 0;
};
