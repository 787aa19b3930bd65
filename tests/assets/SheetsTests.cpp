// The balance sheets, and the data that must go with them. The game passes over these faults in silence.
#include "tests/game/RunningGame.h"
#include "tools/balance-sheets/Defaults.h"
#include "tools/balance-sheets/OfferedWeapons.h"

#include <gtest/gtest.h>

namespace {

class SheetsTest : public testing::Test {
protected:
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets"}};
};

TEST_F(SheetsTest, HaveNoSkippedRowOrUnknownName) {
    // ADD_FAILURE does not stop the test, so one run lists all the faults.
    for (const std::string& fault : Balance::ReadSheets().faults) ADD_FAILURE() << fault;
}

TEST_F(SheetsTest, AgreeWithTheDefaults) {
    const Balance::Sheets sheets = Balance::ReadSheets();
    // Numbers from faulty sheets would give misleading differences, and the test above already
    // reports the faults.
    if (!sheets.faults.empty()) GTEST_SKIP() << "The sheets have faults.";
    // The pairs are files whose text would change, so an empty result means that sheets and
    // defaults agree.
    for (const auto& [file, text] : Balance::UpdatedDefaults(sheets))
        ADD_FAILURE() << "The defaults in assets/" << file.string()
                      << " differ from the sheets. Run tools/update-defaults to copy the sheets' numbers there.";
}

TEST(OfferedWeapons, HaveTheirRowsPurchaseUpgradeAndCatalogueEntry) {
    RunningGame game;
    // The faults are looked for in the world of a started game, so Start has to come first.
    game.Start();
    for (const std::string& fault : Balance::FaultsOfOfferedWeapons(game.World())) ADD_FAILURE() << fault;
}

}   // namespace
