// The short runs are part of every test run. docs/architecture.md says how to make them long, and how to replay a seed.
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Tower/DraggingComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "engine/scene/Scene.h"
#include "engine/service/Services.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "tests/game/TestBalance.h"
#include "tests/game/play/NumberFromEnvironment.h"
#include "tests/game/play/monkey/Monkey.h"

#include <gmock/gmock.h>
#include <malloc.h>

#include <iostream>

#if __has_feature(address_sanitizer)
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

using namespace Components;

namespace {

// One seed's game, from a save of the monkey's choosing. Returns its digest.
std::size_t PlaySeed(std::uint64_t seed, int battles, Monkey::Temper temper = {}) {
    std::cout << "seed " << seed << ": " << std::flush;   // at once, so that a crash has its seed
    RunningGame game({.seed = seed});
    Monkey monkey(game, seed);
    monkey.temper = temper;
    Referee& referee = monkey.referee;
    referee.printsJournal = NumberFromEnvironment("MONKEY_JOURNAL", 0);
    monkey.MakeUpASave();
    monkey.Launch();
    monkey.Play(battles);
    game.Quit();
    referee.CheckLog();

    std::cout << referee.VisitsTo(Identifiers::BattleState) << " battles, "
              << referee.VisitsTo(Identifiers::MiniComicsState) << " won, locations "
              << testing::PrintToString(referee.LocationsFoughtIn()) << ", digest " << referee.Digest() << std::endl;
    return referee.Digest();
}

TEST(Monkey, BreaksNothing) {
    constexpr int battlesPerSeed = 10;
    int seed = NumberFromEnvironment("MONKEY_SEED", 1);
    for (int left = NumberFromEnvironment("MONKEY_BATTLES", 5); left > 0; left -= battlesPerSeed)
        EXPECT_NO_THROW(PlaySeed(seed++, std::min(left, battlesPerSeed)));
}

TEST(Monkey, ASeedReplaysExactly) {
    const int seed = NumberFromEnvironment("MONKEY_SEED", 2);
    const auto play = [&] { return PlaySeed(seed, 2, {.shareOfBattlesFoughtOut = 0}); };
    EXPECT_EQ(play(), play());
}

// ---- leaks ------------------------------------------------------------------------------------------

struct Census {
    std::multiset<std::string> entities, objects;   // by name, so that a difference says what was left behind
    std::size_t heapBytes = 0;
};

std::vector<std::string> Difference(const std::multiset<std::string>& one, const std::multiset<std::string>& other) {
    std::vector<std::string> names;
    std::ranges::set_symmetric_difference(one, other, std::back_inserter(names));
    return names;
}

void AddNames(const std::vector<std::unique_ptr<SceneObject>>& objects, std::multiset<std::string>& names) {
    for (const auto& object : objects) {
        names.insert(object->Name());
        AddNames(object->Children(), names);
    }
}

std::size_t HeapBytes() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks + mallinfo2().hblkhd;
#endif
}

// Counts in a lobby without what may rightly differ between two: the tower's blocks, and the pools' idle views.
Census TakeCensus(RunningGame& game) {
    engine::Services::Current().ads.settings = {.outcome = engine::AdSettings::Outcome::Closed};
    game.Run(1);
    for (const char* const path : {"Advertisement/close", "SettingsWindow/Close", "GlobalMapWindow/BackButton"})
        if (game.Find(path)) {   // the monkey's last tap may have fallen into the lobby
            game.Tap(path);
            game.Run(1);
        }
    game.GoTo(Identifiers::WaitForStartBattleState);   // or on the button that starts the next battle
    const auto& blocks = game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks;
    while (blocks.size() > 1) {
        game.Run(1);
        const std::size_t before = blocks.size();
        game.Drag(game.PixelOfBlock(game.Block(0)),
                  game.PixelOf(glm::vec3(game.Single<SellAreaInfoComponent>().SellBounds.Centre(), 0)));
        if (blocks.size() == before) throw std::runtime_error("a block can't be sold");
    }
    game.Run(10);   // for effects and coins to end
    game.World().GetSingleSystem<Systems::PoolingSystem>()->Clear();
    game.RunFrames(2);

    Census census{.heapBytes = HeapBytes()};
    for (const Entity* const entity : game.World().Entities)
        if (entity->IsAlive) census.entities.insert(entity->ID);
    AddNames(Scene::Current().Objects(), census.objects);
    std::cout << census.entities.size() << " entities, " << census.objects.size() << " objects, "
              << census.heapBytes / 1024 << " KB of heap" << std::endl;
    return census;
}

TEST(Monkey, WinsAndLeavesNothingBehindFromLobbyToLobby) {
    const int seed = NumberFromEnvironment("MONKEY_SEED", 3);
    const int lastLobby = NumberFromEnvironment("MONKEY_LOBBIES", 6), step = std::max(lastLobby / 10, 3);
    RunningGame game({.frameTime = 0.1f, .seed = static_cast<std::uint64_t>(seed), .assets = AssetsWithTestBalance()});
    Monkey monkey(game, seed);
    monkey.referee.printsJournal = NumberFromEnvironment("MONKEY_JOURNAL", 0);

    // The last location follows itself, so a win does not change the scenery.
    Progress progress{.location = 3, .energyLevel = 30};
    for (const char* const weapon : {"Saw", "PlasmaGun", "PlasmaGun", "LaserGun", "LaserGun", "LaserGun"})
        progress.blocks.push_back({.level = 5, .weapon = weapon, .weaponLevel = 3, .weaponStage = 4});

    // A battle fought to its win first loads the assets and grows the lists that the game then keeps.
    monkey.temper = {.restarts = false, .shareOfBattlesFoughtOut = 1};
    for (int tries = 0; monkey.referee.VisitsTo(Identifiers::GlobalMapState) == 0; ++tries) {
        ASSERT_LT(tries, 5) << "the strongest tower does not win";
        game.Write(progress);   // anew, as the monkey may have sold the tower
        monkey.Launch();
        monkey.Play(1);
    }

    monkey.temper = {.restarts = false, .shareOfBattlesFoughtOut = 0.05f};
    int lobby = 2;
    const auto playUpTo = [&](int wanted) {
        for (; lobby < wanted; ++lobby) {
            game.Single<PlayerGoldComponent>().SetValue(5000);
            monkey.Play(1);
        }
        return TakeCensus(game);
    };
    const Census first = playUpTo(step);
    while (lobby < lastLobby) {
        const Census later = playUpTo(lobby + step);
        EXPECT_THAT(Difference(later.entities, first.entities), testing::IsEmpty()) << "in lobby " << lobby;
        EXPECT_THAT(Difference(later.objects, first.objects), testing::IsEmpty()) << "in lobby " << lobby;
        EXPECT_LT(later.heapBytes, first.heapBytes + 1024 * 1024) << "in lobby " << lobby;
    }
}

}   // namespace
