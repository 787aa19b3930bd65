#include "engine/service/Services.h"
#include "foundation/Files.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(Services, ThePlayersFolderHoldsWhatIsNotInTheProgram) {
    const auto folder = std::filesystem::temp_directory_path() / "services-test";
    std::filesystem::create_directories(folder / "assets");
    foundation::WriteFile(
        folder / "assets/services.json",
        R"({"ads": {"outcome": "Closed"}, "spreadsheet": {"documentId": "", "address": "https://x"}})");
    foundation::WriteFile(folder / "services.json",
                          R"({"spreadsheet": {"documentId": "balance", "keyFile": "/home/me/key.json"}})");
    {
        const Services services(folder / "assets", folder);
        EXPECT_EQ(services.settings.spreadsheet.documentId, "balance");
        EXPECT_EQ(services.settings.spreadsheet.keyFile, "/home/me/key.json");
        EXPECT_EQ(services.settings.spreadsheet.address, "https://x");
        EXPECT_EQ(services.settings.spreadsheet.folder, folder / "assets/sheets");
        EXPECT_EQ(services.ads.settings.outcome, AdSettings::Outcome::Closed);
    }
    std::filesystem::remove_all(folder);
}
