/*
 * Checks the import of spreadsheet pages into lists of objects, without a network. The fixture
 * gives the importer a web client that answers from a map of pages one frame later, so a test
 * edits the map, calls Import and looks at the lists, the log and the count of completions. The
 * tests of single cells and grids skip the download and pass text straight to the parsers, with
 * Monster as the target type.
 */
#include "engine/Engine.h"
#include "engine/render/Sprite.h"
#include "game/developer/importer/ReadGoogleSheets.h"
#include "game/developer/test-scenes/SpreadsheetProbes.h"

#include <gmock/gmock.h>

using namespace Developer;
using testing::ElementsAre;
using testing::FieldsAre;

namespace {

enum class Kind { Walker, Flyer };

// Has a member for each kind of cell under test: text, enum, number, lists, assets, vector and
// colour. The defaults matter, since an empty or absent cell leaves them as they are; health 5
// shows this below.
struct Monster {
    std::string name;
    Kind kind = Kind::Walker;
    int health = 5;
    std::vector<float> speeds;
    std::vector<std::string> cries;
    std::vector<AssetRef<Sprite>> icons;
    glm::vec3 place{0};
    Colour tint;

    static auto Columns() {
        return std::tuple{Column{"name", &Monster::name},     Column{"kind", &Monster::kind},
                          Column{"health", &Monster::health}, Column{"speeds", &Monster::speeds},
                          Column{"cries", &Monster::cries},   Column{"icons", &Monster::icons},
                          Column{"place", &Monster::place},   Column{"tint", &Monster::tint}};
    }
};

}   // namespace

// A specialisation has to stand in a namespace that encloses the template's own, which an unnamed
// one does not. So the unnamed namespace closes before it and opens again after it.
template <> struct foundation::EnumNames<Kind> {
    static constexpr std::pair<std::string_view, Kind> names[] = {{"Walker", Kind::Walker}, {"Flyer", Kind::Flyer}};
};

namespace {

class ImporterTest : public testing::Test {
protected:
    ImporterTest() {
        importer.webClient = std::bind_front(&ImporterTest::Download, this);
        // Lets a test tell an import that reached its end from one that stopped at an error.
        importer.onComplete.Subscribe([this] { ++completions; }).Forget();
    }
    // The request is taken by value because the coroutine goes on after its first suspension, when
    // a reference to the caller's argument could dangle.
    foundation::Task<WebAnswer> Download(WebRequest request) {
        co_await foundation::NextFrame();
        // The pages are keyed by the address from "/spreadsheets/" on, so the host plays no part
        // in the lookup. A page absent from the map is answered with 404.
        const auto page = pages.find(request.address.substr(request.address.find("/spreadsheets/")));
        co_return page == pages.end() ? WebAnswer{404} : WebAnswer{200, page->second};
    }
    void Import() {
        importer.Run();
        // An answer takes a frame to come, so the lists are not filled when Run returns.
        engine.RunFrames(4);
    }
    static std::vector<Monster> Monsters(std::string_view csv) {
        return ReadGoogleSheets::ToObjects<Monster>(ReadGoogleSheets::SplitCsvGrid(csv));
    }

    Log::Capture log;
    Engine engine{{.assets = SOURCE_FOLDER "/assets", .frameTime = 1.0f / 60}};
    // The page's name has to be escaped: a bare "&" in "All players&more" would begin another
    // parameter of the address.
    const std::string playersPage = "/spreadsheets/d/doc/gviz/tq?tqx=out:csv&sheet=All%20players%26more";
    const std::string boxesPage = "/spreadsheets/d/doc/gviz/tq?tqx=out:csv&sheet=Boxes";
    // The players' page mixes good and odd input: doubled quotes and a comma inside a quoted cell,
    // a column without a header, a header that matches no field, a row without an ID and a level
    // that is no number.
    std::map<std::string, std::string> pages{
        {playersPage,
         "Name,,ID,Mood,Level\r\n\"Ann \"\"A\"\", Jr\",x,1,calm,7\r\nNobody,x,,calm,1\r\nBo,x,2,wild,high\r\n"},
        {boxesPage, "Lv,Box_HP,Box_Gold\n1,20,30"}};
    GameData game;
    BoxUpgradesData boxes;
    // The importer fills the lists of the two members above in place, so they are declared before
    // it and outlive it.
    CustomSpreadsheetImporter importer{{{"playersData", game.playersData}, {"boxUpgrades", boxes.boxUpgrades}},
                                       "doc",
                                       {{"playersData", "All players&more"}, {"boxUpgrades", "Boxes"}}};
    int completions = 0;
};

TEST_F(ImporterTest, FillsOneListFromEachPage) {
    Import();
    // The row without an ID is dropped. Bo's level "high" cannot be read and becomes 0, while the
    // rest of his row stays.
    EXPECT_THAT(game.playersData, ElementsAre(FieldsAre(1, "Ann \"A\", Jr", 7), FieldsAre(2, "Bo", 0)));
    EXPECT_THAT(boxes.boxUpgrades, ElementsAre(FieldsAre(1, 20, 30)));
    EXPECT_TRUE(log.Has(Log::Level::Warning, "Header 'Mood' matches no field in PlayerData type"));
    // The output holds just the message for the last list, not one for each list.
    EXPECT_EQ(importer.Output(), "Populating list of defs 'boxUpgrades'<BoxUpgrade>...");
    EXPECT_FLOAT_EQ(importer.Progress(), 1);
    EXPECT_EQ(completions, 1);
}

TEST_F(ImporterTest, StopsAtABadPageAndKeepsTheListsBeforeIt) {
    // The first page repeats a header, the second has a row with one cell for two headers, and the
    // null stands for a page that does not exist.
    const std::pair<const char*, const char*> cases[] = {{"Lv,Lv\n1,2", "Header 'Lv' stands twice"},
                                                         {"Lv,Box_HP\n1", "Row 2 of page 'Boxes'"},
                                                         {nullptr, "Bad URL 'https://"}};
    for (const auto& [page, error] : cases) {
        // Assigning empties the list but keeps the object that the importer refers to. The two
        // players counted below therefore come from this round, read before the bad page stopped
        // it.
        game = {};
        pages.erase(boxesPage);
        if (page) pages[boxesPage] = page;
        Import();
        EXPECT_TRUE(log.Has(Log::Level::Error, error)) << error;
        EXPECT_EQ(game.playersData.size(), 2u);
    }
    EXPECT_TRUE(importer.abort);
    EXPECT_EQ(completions, 0);
}

TEST_F(ImporterTest, ParsesCellsLeniently) {
    EXPECT_EQ(Parse<float>("1,5"), 1.5f);
    // Blanks around the number, a decimal comma and an exponent are all accepted: -2.5 times 10 is
    // -25. Text after the number, as in "2x", is not.
    EXPECT_EQ(Parse<double>(" -2,5e1 "), -25);
    EXPECT_EQ(Parse<double>("2x"), std::nullopt);
    EXPECT_EQ(Parse<bool>("TRUE"), true);
    EXPECT_EQ(Parse<Kind>("flyer"), Kind::Flyer);
    // An enum may also be given by its number, and Flyer is the second of the two, so 1.
    EXPECT_EQ(Parse<Kind>("1"), Kind::Flyer);
    EXPECT_EQ(Parse<Kind>("Swimmer"), std::nullopt);
}

TEST_F(ImporterTest, MapsAGridOntoObjects) {
    // The row below the headers is skipped. Raven's empty health stays 5, the gap in "caw;;kraa"
    // is dropped, and an icon that does not exist becomes null. Troll's row ends early and keeps
    // the defaults. The row without a name ends the reading, so the one after it is not reached
    // although it has a name.
    const auto monsters = Monsters(
        "name,kind,health,speeds,cries,icons,place,tint,unknown\r\nnotes\r\n"
        "Raven,Flyer,,1;2.5,caw;;kraa,coin;nothing,\"(1, 2, 3)\",#FF0000,x\r\nTroll\r\n,Walker\r\nIgnored");
    ASSERT_EQ(monsters.size(), 2u);
    EXPECT_THAT(monsters[0], FieldsAre("Raven", Kind::Flyer, 5, ElementsAre(1, 2.5f), ElementsAre("caw", "kraa"),
                                       ElementsAre(&Assets::Current().Load<Sprite>("coin"), nullptr),
                                       glm::vec3(1, 2, 3), Colour{1, 0, 0, 1}));
    EXPECT_TRUE(Monsters("").empty());
    // Mapping is stricter than Parse, which accepts "flyer" above. An empty element is an error in
    // a list of numbers, though a list of texts drops it.
    for (const char* const bad : {"kind\n\nflyer", "speeds\n\n1;;2", "place\n\n\"(1, 2)\"", "tint\n\nreddish"})
        EXPECT_THROW(Monsters(bad), foundation::DataError) << bad;
}

TEST_F(ImporterTest, ReadsColoursAsHtmlWritesThem) {
    // Short forms double each digit, so "#1234" becomes "#11223344", and names ignore case. The
    // first pair is spelt out because the type of the whole list is deduced from it.
    for (const auto& [cell, colour] : {std::pair("#F00", "#FF0000"),
                                       {"red", "#FF0000"},
                                       {"Cyan", "#00FFFF"},
                                       {"#1234", "#11223344"},
                                       {"#12345678", "#12345678"}})
        EXPECT_EQ(Monsters("name,tint\nnotes\nRaven," + std::string(cell)).at(0).tint.Text(), colour) << cell;
    for (const std::string bad : {"#F0", "#F00F0", "F00", "#xyz"})
        EXPECT_THROW(Monsters("name,tint\nnotes\nRaven," + bad), foundation::DataError) << bad;
}

TEST_F(ImporterTest, DoesNotCallBackAfterAFailedDownload) {
    // The callback fails the test if it runs at all: a failed download must end in the exception
    // alone.
    EXPECT_THROW(ReadGoogleSheets::LoadWebClient("file:///etc/hostname", [](std::string) { FAIL(); }),
                 std::runtime_error);
}

// An empty range gives no result at all. In the second range, the row of words and the row of two
// cells are passed over, and 1, 2, 3 remains.
TEST_F(ImporterTest, TakesOnlyRowsOfThreeNumbersFromARange) {
    EXPECT_FALSE(TestGoogleWithCredential::TryParseData({}));
    EXPECT_THAT(*TestGoogleWithCredential::TryParseData({{"Lv", "HP", "Gold"}, {"1", "2"}, {"1", "2", "3"}}),
                ElementsAre(FieldsAre(1, 2, 3)));
}

}   // namespace
