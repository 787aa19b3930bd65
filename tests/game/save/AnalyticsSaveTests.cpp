/*
 * Tests when the statistics and the play time reach their two JSON files, and what a start makes
 * of files that are damaged or unreadable. The tests run a whole game in steps of 0.1 seconds,
 * prepare or delete the files behind its back, and then give it time or a SaveCommand. A write
 * needs three things: the files were read in this run, the component is dirty, and it still
 * exists.
 */
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "foundation/Files.h"
#include "game/save/AnalyticsDataSaveLoadSystem.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Components;
using namespace Commands;
using foundation::ReadFile;
using foundation::WriteFile;
namespace fs = std::filesystem;

namespace {

class AnalyticsSave : public testing::Test {
protected:
    AnalyticsGlobalParametersComponent& Counters() const { return game.Single<AnalyticsGlobalParametersComponent>(); }

    RunningGame game{{.frameTime = 0.1f}};
    // Both paths come from the folder of game, which therefore has to be declared above them.
    const fs::path counters = game.Folder() / "agpc.json", playTime = game.Folder() / "ptic.json";
};

TEST_F(AnalyticsSave, SessionsAreCountedAcrossRuns) {
    game.Start();
    game.Start();
    game.World().Command(SaveCommand{});
    EXPECT_EQ(ReadFile(counters),
              R"({"isPlayerPayer":false,"levelCount":0,"maxStageCount":0,"interstitialWatchedCount":0,)"
              R"("rewardedWatchedCount":0,"levelTryCount":0,"sessionCount":2,"isFirstStart":false})");
}

TEST_F(AnalyticsSave, DirtyComponentsAreWrittenEveryFiveSecondsOfGameTime) {
    game.Start();
    fs::remove(counters);
    // Waiting for one write finds the start of an interval. From there 4.8 seconds, and 3 more at
    // scale 0, are not yet enough; another 0.6 make 5.4 of game time.
    game.RunUntil([&] { return fs::exists(counters); }, 6);
    fs::remove(counters);
    game.Run(4.8f);
    foundation::Clock::SetScale(0);
    game.Run(3);
    EXPECT_FALSE(fs::exists(counters));
    foundation::Clock::SetScale(1);
    game.Run(0.6f);
    EXPECT_TRUE(fs::exists(counters));

    fs::remove(counters);
    Counters().IsDirty = false;
    game.World().Command(SaveCommand{});
    EXPECT_FALSE(fs::exists(counters));
}

TEST_F(AnalyticsSave, NothingIsWrittenBeforeTheFilesWereRead) {
    WriteFile(playTime, R"({"playTime":500})");
    game.Launch();
    Counters().Owner->RemoveVoskSystem<Systems::AnalyticsDataSaveLoadSystem>();
    Counters().Owner->AddVoskSystem(new Systems::AnalyticsDataSaveLoadSystem);   // a new one has heard no LoadCommand
    game.Single<PlayTimeInfoComponent>().SetPlayTime(1);
    game.World().Command(SaveCommand{});
    EXPECT_EQ(ReadFile(playTime), R"({"playTime":500})");
}

TEST_F(AnalyticsSave, ADamagedFileChangesNothingAndTheOtherStillLoads) {
    // The levelCount in front is readable, yet it must not be taken over: one bad value rejects
    // the whole file.
    const std::string damaged = R"({"levelCount":9,"sessionCount":"many"})";
    WriteFile(counters, damaged);
    WriteFile(playTime, R"({"playTime":500})");
    game.Start();
    EXPECT_TRUE(game.log.Has(foundation::Log::Level::Error, "we cant load 914460240 component on "));
    EXPECT_EQ(Counters().LevelCount(), 0);
    // Play time goes on counting during the start, so the value may already be past 500.
    EXPECT_GE(game.Single<PlayTimeInfoComponent>().PlayTime(), 500);
    EXPECT_EQ(ReadFile(counters.string() + ".broken"), damaged);
}

TEST_F(AnalyticsSave, AFileThatCannotBeReadStaysAsItIsForTheWholeRun) {
    const std::string sound = R"({"sessionCount":5})";
    // A folder under the file's name makes the reading itself fail. That is not damage, so no
    // .broken copy may appear.
    fs::create_directory(counters);
    game.Start();
    EXPECT_TRUE(game.log.Has(foundation::Log::Level::Error, "we cant load 914460240 component on "));
    EXPECT_TRUE(fs::is_directory(counters));

    fs::remove(counters);
    WriteFile(counters, sound);
    // The command, the timed write within 6 seconds and the quitting are three occasions on which
    // the returned file could be overwritten.
    game.World().Command(SaveCommand{});
    game.Run(6);
    game.Quit();
    EXPECT_EQ(ReadFile(counters), sound);
    EXPECT_FALSE(fs::exists(counters.string() + ".broken"));
}

TEST_F(AnalyticsSave, AComponentThatWasRemovedIsNoLongerWritten) {
    game.Start();
    game.Single<PlayTimeInfoComponent>().SetPlayTime(1);
    Counters().Owner->RemoveComponent<PlayTimeInfoComponent>();
    fs::remove(playTime);
    game.World().Command(SaveCommand{});
    EXPECT_FALSE(fs::exists(playTime));
}

}   // namespace
