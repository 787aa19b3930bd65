/*
 * Builds the services from an assets folder and a player's folder and looks at what they make of
 * the files there. The player's settings are laid over those of the assets, a damaged file of the
 * player's is logged and dropped, and event files are continued from run to run.
 */
#include "engine/service/Services.h"
#include "foundation/Files.h"
#include "foundation/Log.h"
#include "tests/TestData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;

TEST(Services, ThePlayersFileOverridesTheSettings) {
    const auto folder = std::filesystem::temp_directory_path() / "services-test";
    std::filesystem::create_directories(folder / "assets");
    foundation::WriteFile(
        folder / "assets/services.json",
        R"({"ads": {"outcome": "Closed"}, "spreadsheet": {"documentId": "", "address": "https://x"}})");
    // The overriding works field by field, also inside an object: the spreadsheet's address, which
    // is not repeated here, must survive from the assets.
    foundation::WriteFile(folder / "services.json",
                          R"({"spreadsheet": {"documentId": "balance", "keyFile": "/home/me/key.json"}})");
    {
        const Services services(folder / "assets", folder);
        EXPECT_EQ(services.settings.spreadsheet.documentId, "balance");
        EXPECT_EQ(services.settings.spreadsheet.keyFile, "/home/me/key.json");
        EXPECT_EQ(services.settings.spreadsheet.address, "https://x");
        // Neither file names this folder; it follows from where the assets are.
        EXPECT_EQ(services.settings.spreadsheet.folder, folder / "assets/sheets");
        EXPECT_EQ(services.ads.settings.outcome, AdSettings::Outcome::Closed);
    }
    std::filesystem::remove_all(folder);
}

TEST(Services, ADamagedFileOfThePlayersIsLoggedAndIgnored) {
    const auto folder = std::filesystem::temp_directory_path() / "damaged-services-test";
    std::filesystem::create_directories(folder / "assets");
    foundation::WriteFile(folder / "assets/services.json", R"({"pageAlwaysThere": "https://x"})");
    const auto file = folder / "services.json";
    // The services must come up in spite of the damage, with the value from the assets, and the
    // error must name the file.
    const auto expectIgnored = [&](const char* damage) {
        const foundation::Log::Capture log;
        const Services services(folder / "assets", folder);
        EXPECT_EQ(services.settings.pageAlwaysThere, "https://x") << damage;
        EXPECT_TRUE(log.Has(foundation::Log::Level::Error, file.string())) << damage;
    };
    // Deep enough to exhaust the stack of a parser that calls itself for each bracket without a
    // limit.
    const std::string deep = R"({"a": )" + std::string(200'000, '[') + std::string(200'000, ']') + R"(, "b": 1})";
    // Where a good address stands beside a bad value, it must not be taken over either: the file
    // counts as a whole or not at all. The number 1e999 is too large for a double, and -1 and 601
    // lie outside the seconds allowed.
    for (const char* damaged : {R"({"pageAlw)", R"({"pageAlwaysThere": "https://y", "ads": 1})", "[1e999]",
                                deep.c_str(), R"({"pageAlwaysThere": "https://y", "ads": {"rewardedSeconds": -1}})",
                                R"({"pageAlwaysThere": "https://y", "ads": {"rewardedSeconds": 601}})"}) {
        foundation::WriteFile(file, damaged);
        expectIgnored(damaged);
    }
    std::filesystem::remove(file);
    // The path exists but cannot be read as a file, which must count as damage and not as a
    // missing file.
    std::filesystem::create_directory(file);
    expectIgnored("a folder in its place");
    std::filesystem::remove_all(folder);
}

TEST(Services, TheEventsOfEarlierRunsAreKeptAndAHalfLineStaysAlone) {
    const TemporaryFolder folder;
    // The line has no line break at its end, as if the process had died while writing. The first
    // new event has to begin on a fresh line, or both would be unreadable.
    for (const char* file : {"analytics.log", "attribution.log"}) folder.Write(file, "killed in mid-li");
    for (const char* run : {"first", "second"}) {
        // Made anew for each run and destroyed before the next, so the second run has to append to
        // what the first wrote.
        Services services(folder.path / "assets", folder.path);
        services.analytics.Report(run);
        services.attribution.Report(run);
    }
    for (const char* file : {"analytics.log", "attribution.log"})
        EXPECT_THAT(foundation::ReadFile(folder.path / file),
                    testing::MatchesRegex("killed in mid-li\n[^\n]*first[^\n]*\n[^\n]*second[^\n]*\n"));
}
