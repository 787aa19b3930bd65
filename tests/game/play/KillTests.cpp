// Kills a game that saves all the time. Each victim is also the next start after the kill before it.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "tests/game/RunningGame.h"
#include "tests/game/play/NumberFromEnvironment.h"

#include <gmock/gmock.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <atomic>
#include <csignal>
#include <iostream>
#include <random>
#include <thread>

using namespace Components;

namespace {

// What a victim tells the test, through memory that both share. The gold numbers the saves.
struct Testimony {
    std::atomic<bool> hasStarted = false;
    // `goldBeingSaved` is set before a save and `goldSaved` after it. A kill between the two
    // leaves, say, 8 and 7, and the next start may find either; a kill after both leaves only 8.
    std::atomic<int> goldFound = 0, blocksFound = 0, goldBeingSaved = 0, goldSaved = 0;
};

// The test's process forks a victim, lets it save, kills it and forks the next one, which loads
// what the last one left in the same folder. Only `testimony` is shared; the other members are
// copied by the fork, so what a victim does to its `game` in memory never reaches the test.
class KillTest : public testing::Test {
protected:
    ~KillTest() override { munmap(&testimony, sizeof testimony); }

    // Returns once the victim stands in the lobby. It begins to save when `hasStarted` is taken back.
    void StartVictim() {
        victim = fork();
        // A failed fork returns -1, and `kill` with -1 would signal every process it may, so the
        // test has to end before `KillVictim`.
        ASSERT_GE(victim, 0);
        if (victim == 0) {
            // If the test itself dies, the kernel kills the victim too, which would otherwise wait
            // or save forever.
            prctl(PR_SET_PDEATHSIG, SIGKILL);
            foundation::Log::Guard("victim", [this] { SaveUntilKilled(); });
            std::cerr << game.Complaints();
            // Reached only if the game complained or threw. `_exit` skips the destructors and the
            // rest of the test run, which the fork has copied into this process.
            _exit(1);
        }
        WaitUntil([this] { return testimony.hasStarted.load(); });
    }
    void WaitUntil(const std::function<bool()>& condition) {
        while (!condition()) {
            // With WNOHANG, 0 means that the victim still runs. The assertion leaves only this
            // method, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop as well.
            ASSERT_EQ(waitpid(victim, nullptr, WNOHANG), 0) << "the game ended by itself";
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    void SaveUntilKilled() {
        game.Launch();
        game.RunUntilState(Identifiers::WaitForStartBattleState);
        if (!game.Complaints().empty()) return;
        auto& gold = game.Single<PlayerGoldComponent>();
        testimony.goldFound = gold.Value();
        // `Blocks` has one entry more than the tower has blocks to count: the two that the test
        // writes make three.
        testimony.blocksFound =
            static_cast<int>(game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size()) - 1;
        // Set last, as the test reads the other fields as soon as it sees this one.
        testimony.hasStarted = true;
        while (testimony.hasStarted) std::this_thread::sleep_for(std::chrono::microseconds(100));

        while (game.Complaints().empty()) losesBattles ? EarnAPieceInALostBattle() : EarnAPieceInTheLobby();
    }
    void EarnAPieceInTheLobby() {
        auto& gold = game.Single<PlayerGoldComponent>();
        gold.SetValue(gold.Value() + 1);
        testimony.goldBeingSaved = gold.Value();
        game.World().Command(Commands::SaveCommand{});
        testimony.goldSaved = gold.Value();
        if (gold.Value() % 10 == 0) game.RunFrames(1);
    }
    void EarnAPieceInALostBattle() {
        game.GoTo(Identifiers::BattleState);
        game.Single<CollectedGoldComponent>().SetValue(1);
        // Set before the battle is lost, because the save may come at any moment from there on.
        testimony.goldBeingSaved = game.Single<PlayerGoldComponent>().Value() + 1;
        game.World().Command(Commands::ForceGameStateTransitionGlobalCommand{Identifiers::LoseState});
        // Once the window shows the amount, the gold counts as saved, and a later kill must not
        // lose it.
        game.RunUntil([this] { return game.Find("LoseWindow/Amount"); });
        testimony.goldSaved = testimony.goldBeingSaved.load();
        game.Run(0.1f);
    }
    void KillVictim() {
        int status = 0;
        kill(victim, SIGKILL);
        // Waits until the process is gone, so that no write can follow when the test looks at the
        // folder.
        waitpid(victim, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "the game ended by itself";
    }
    std::vector<std::string> StrayFiles() const {
        std::vector<std::string> names;
        for (const auto& file : std::filesystem::directory_iterator(game.Folder()))
            if (file.path().extension() == ".new" || file.path().extension() == ".broken")
                names.push_back(file.path().filename());
        return names;
    }

    void KillAgainAndAgain();

    bool losesBattles = false;
    RunningGame game;   // never launched in the test's own process, which must have no threads when it forks
    // MAP_SHARED keeps this one piece of memory common to both processes after the fork. In
    // private memory the test would never see what the victim writes.
    Testimony& testimony =
        *new (mmap(nullptr, sizeof(Testimony), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) Testimony;
    pid_t victim = 0;
};

void KillTest::KillAgainAndAgain() {
    const int kills = NumberFromEnvironment("KILLS", 3);
    game.Write({.blocks = {{.weapon = "Saw"}, {.level = 3}}});
    std::random_device random;   // no seed could repeat the moment of a kill
    int killsInMidWrite = 0;
    // Three kills take four victims, as the last one only shows what the third kill left behind.
    for (int done = 0;; ++done) {
        SCOPED_TRACE("after " + std::to_string(done) + " kills");
        ASSERT_NO_FATAL_FAILURE(StartVictim());
        EXPECT_THAT(testimony.goldFound.load(),
                    testing::AnyOf(testimony.goldSaved.load(), testimony.goldBeingSaved.load()));
        EXPECT_EQ(testimony.blocksFound, 2);
        EXPECT_THAT(StrayFiles(), testing::IsEmpty());
        if (done == kills) break;

        // Both numbers start again from what was really found, which may be either of the two.
        // This must happen while the victim still waits for `hasStarted` to be taken back.
        testimony.goldSaved = testimony.goldBeingSaved = testimony.goldFound.load();
        testimony.hasStarted = false;
        // If 7 was found, this waits for 7, 8 or 9. At 7 the wait ends at once, so the kill may
        // come before the first save is done.
        const int goldToWaitFor = testimony.goldFound + static_cast<int>(random() % 3);   // however slow the disk is
        ASSERT_NO_FATAL_FAILURE(WaitUntil([&] { return testimony.goldSaved >= goldToWaitFor; }));
        // Up to 20 milliseconds more, so that the kills fall on different moments of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 20'000));
        KillVictim();
        // Counted before the next start, which has to clear these files away.
        killsInMidWrite += !StrayFiles().empty();
    }
    KillVictim();
    std::cout << kills << " kills in " << testimony.goldFound << " saves, " << killsInMidWrite
              << " of them in the middle of a write" << std::endl;
}

TEST_F(KillTest, TheNextStartFindsTheOldProgressOrTheNewAndNoLitter) { KillAgainAndAgain(); }

TEST_F(KillTest, TheNextStartFindsTheGoldThatTheLoseWindowShowed) {
    losesBattles = true;
    KillAgainAndAgain();
}

}   // namespace
