// The global map in the real game: opened from the lobby, and with its travel after a win.
#include "Scripts/Components/GlobalMap/Views/MapIslandMonoComponent.h"
#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "engine/ui/Canvases.h"
#include "foundation/Fields.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gmock/gmock.h>

#include <fstream>

using namespace Components;
using Identifiers::BattleState, Identifiers::GlobalMapState, Identifiers::MiniComicsState,
    Identifiers::ResetLocationState, Identifiers::WaitForStartBattleState;
using testing::ElementsAre;

namespace {

// Tests of the map window share one running game and read the map through Looks, IsMarkerOn and
// Scenery. A test may open the map several times; whatever it read from the earlier window must
// then be fetched again.
class GlobalMapTest : public testing::Test {
protected:
    // Runs after each test of the fixture, even one ended by an ASSERT, so the tests themselves
    // need not ask for complaints.
    void TearDown() override { EXPECT_EQ(game.Complaints(), ""); }

    // Locations count from zero while the labels count from one: location 2 is "3. Egypt". Each
    // call starts the game again, so it can be repeated within a test.
    void OpenFromLobby(int location) {
        game.Start({.location = location});
        game.Tap("LobbyUI/Map");
    }

    // The window must be open. The pointers belong to that window, so they are not to be kept
    // across another OpenFromLobby.
    std::vector<MapIslandMonoComponent*> Islands() const {
        return game.Find("GlobalMapWindow")->GetAllBelow<MapIslandMonoComponent>();
    }

    // What the player sees of each island, from the bottom up.
    std::vector<std::string> Looks() const {
        // Each island becomes one line with its marks in a fixed order: grey, clouds, glow, icon,
        // path. An open current island reads "1. Greece glow map-here".
        std::vector<std::string> looks;
        for (const MapIslandMonoComponent* const island : Islands()) {
            const auto part = [&](const char* path) -> SceneObject& { return *island->Object().FindChild(path); };
            std::string look = part("Land/Name/Label").Get<engine::Text>()->GetText();
            // Only a share of exactly 1 counts, here and for the path below. An island still
            // changing colour reads as not grey, and a path walked halfway is not listed.
            if (part("Land/Icon").Get<Image>()->OwnMaterial().share == 1) look += " grey";
            if (part("Land/Clouds").IsActive()) look += " clouds";
            if (part("Glow").IsActive()) look += " glow";
            if (SceneObject& icon = part("Land/CenterIcon"); icon.IsActive())
                look += " " + icon.Get<Image>()->GetSprite()->Name();
            if (part("Land/Path/Walked").Get<Image>()->OwnMaterial().share == 1) look += " path";
            looks.push_back(look);
        }
        return looks;
    }

    // The index is a place in Islands(), not a location number. No marker on the screen gives
    // false, and an index past the last island throws.
    bool IsMarkerOn(std::size_t island) const {
        const SceneObject* const marker = game.Find("GlobalMapWindow/Marker");
        return marker &&
               glm::distance(glm::vec2(marker->GetTransform().Position()), Islands().at(island)->CenterPoint()) < 0.1f;
    }

    std::string Scenery() const { return game.Single<LocationBackgroundViewProviderComponent>().View->Name(); }

    RunningGame game{{.assets = AssetsWithTestBalance()}};   // four locations
};

TEST_F(GlobalMapTest, ShowsTheProgressAndScrollsToTheCurrentIsland) {
    OpenFromLobby(0);
    // Four islands are shown ahead of the current one: only the next is free of clouds, and all
    // are grey. The same rule gives seven islands at location 2: two behind, the current one and
    // four ahead.
    EXPECT_THAT(Looks(), ElementsAre("1. Greece glow map-here", "2. Scandinavia grey", "3. Egypt grey clouds",
                                     "4. Jungle grey clouds", "5. Jungle grey clouds"));
    EXPECT_TRUE(IsMarkerOn(0));
    // Copied by value, because the next opening replaces the islands.
    const glm::vec2 firstPlace = Islands()[0]->CenterPoint();

    OpenFromLobby(2);
    EXPECT_THAT(Looks(), ElementsAre("1. Greece map-check path", "2. Scandinavia map-check path",
                                     "3. Egypt glow map-here", "4. Jungle grey", "5. Jungle grey clouds",
                                     "6. Jungle grey clouds", "7. Jungle grey clouds"));
    EXPECT_TRUE(IsMarkerOn(2));
    // The third island now stands where the first one stood before, so it is the map that has
    // scrolled and not the current place that has moved up.
    EXPECT_LT(glm::distance(Islands()[2]->CenterPoint(), firstPlace), 0.1f);
}

TEST_F(GlobalMapTest, TheBackButtonCoversNoIsland) {
    const auto boundsOf = [](const SceneObject* object) {
        const auto corners = RectTransform::Of(*object)->WorldCorners();
        // Corners 0 and 2 lie diagonally opposite, as the lowest and the highest point of the
        // rectangle.
        return Bounds{corners[0], corners[2]};
    };
    for (const int location : {2, 3}) {   // a left and a right island, each with two behind it
        OpenFromLobby(location);
        const Bounds back = boundsOf(game.Find("GlobalMapWindow/BackButton"));
        for (const MapIslandMonoComponent* const island : Islands()) {
            const Bounds land = boundsOf(island->Object().FindChild("Land/Icon"));
            // The size of the common rectangle: the smaller of the upper edges minus the larger of
            // the lower ones. Ranges 0 to 100 and 120 to 200 give 100 - 120 = -20, so no overlap;
            // only two positive sides mean that the island is covered.
            const glm::vec2 shared = glm::min(back.max, land.max) - glm::max(back.min, land.min);
            EXPECT_FALSE(shared.x > 0 && shared.y > 0) << "at location " << location;
        }
    }
}

TEST_F(GlobalMapTest, OpensAtOnceWhateverProgressASaveClaims) {
    // An island for each location passed would mean a million of them. Only the current one is
    // looked for here, as its number shows that the claimed progress is kept.
    OpenFromLobby(1'000'000);
    EXPECT_THAT(Looks(), testing::Contains("1000001. Jungle glow map-here"));
}

TEST_F(GlobalMapTest, CoversTheLobbyUntilItsBackButtonIsTapped) {
    OpenFromLobby(1);
    // The tap goes to the place of the lobby's button, under the map. The same tap starts the
    // battle once the map is closed, which shows that it was the map that stopped it.
    game.Tap("LobbyUI/Start");
    game.Run(1);
    EXPECT_EQ(game.State(), WaitForStartBattleState);

    game.Tap("GlobalMapWindow/BackButton");
    EXPECT_FALSE(game.Find("GlobalMapWindow"));
    game.Tap("LobbyUI/Start");
    game.RunUntilState(BattleState, 1);
}

TEST_F(GlobalMapTest, AWinLeadsThroughTheComicAndTheTravelToTheNextLocation) {
    game.Start({}, MiniComicsState);
    EXPECT_TRUE(game.Find("MiniComicsWindow"));
    game.RunUntilState(GlobalMapState, 10);
    EXPECT_FALSE(game.Find("MiniComicsWindow"));
    // During the travel the player cannot leave the map, and the marker appears only later, so the
    // finished island has its glow but no icon yet.
    EXPECT_FALSE(game.Find("GlobalMapWindow/BackButton"));
    EXPECT_FALSE(game.Find("GlobalMapWindow/Marker"));
    EXPECT_THAT(Looks(), ElementsAre("1. Greece glow", "2. Scandinavia grey", "3. Egypt grey clouds",
                                     "4. Jungle grey clouds", "5. Jungle grey clouds"));

    game.Run(10.8f);
    // The map must still be open after 10.8 seconds and be left within 0.3 more, which holds the
    // length of the travel between these bounds. The looks below are those of its end.
    ASSERT_EQ(game.State(), GlobalMapState);
    // The first island is checked off and its path walked, the second has lost its grey, and the
    // third has lost its clouds but stays grey.
    EXPECT_THAT(Looks(), ElementsAre("1. Greece glow map-check path", "2. Scandinavia path", "3. Egypt grey",
                                     "4. Jungle grey clouds", "5. Jungle grey clouds"));
    EXPECT_TRUE(IsMarkerOn(1));

    game.RunUntilState(ResetLocationState, 0.3f);
    game.RunUntilState(WaitForStartBattleState);
    EXPECT_FALSE(game.Find("GlobalMapWindow"));
    EXPECT_EQ(Scenery(), "ScandinaviaLocation");
    // The scenery changes with the travel: the new location stands and the old one has been
    // removed.
    EXPECT_FALSE(game.Find("GreeceLocation"));
}

TEST_F(GlobalMapTest, TravelsOnBeyondTheLastLocation) {
    // Location 3 is the last of the four. The map of a travel begins at the island just won, so
    // the destination has index 1 although it bears the number 5.
    game.Start({.location = 3}, GlobalMapState);
    game.Run(10.8f);
    EXPECT_THAT(Looks(), ElementsAre("4. Jungle glow map-check path", "5. Jungle path", "6. Jungle grey",
                                     "7. Jungle grey clouds", "8. Jungle grey clouds"));
    EXPECT_TRUE(IsMarkerOn(1));
    game.RunUntilState(WaitForStartBattleState, 2);
    // Beyond the last location the scenery stays that of the last one.
    EXPECT_EQ(Scenery(), "JungleLocation");
}

TEST(GlobalMap, TheMarkerWalksAsItsWindowSays) {
    // The copy is declared before the game that reads it, so it is destroyed after it; the assets
    // shared by the other tests stay unchanged.
    const CopyOfAssets assets;
    const auto file = assets.path / "prefabs/UI/Map/GlobalMapWindow.json";
    const foundation::Where where(file.string());
    foundation::Json window = foundation::ReadJsonFile(file, where);
    for (foundation::Json& behaviour : window["behaviours"])
        if (behaviour["type"] == "GlobalMapMonoComponent")
            behaviour["values"].update({{"pathType", "Linear"}, {"pathMode", "Forward"}});
    // The stream is a temporary: it is closed at the end of this statement, so the file is
    // complete before the game starts reading it.
    std::ofstream(file) << window;

    RunningGame game({.assets = assets.path});
    game.Start({}, GlobalMapState);
    game.Run(1);
    const engine::Transform& marker = game.Find("GlobalMapWindow")->FindChild("Front/Marker")->GetTransform();
    // A copy, since the reference to the marker's transform follows its movement.
    const glm::vec3 start = marker.Position();
    game.RunUntil([&] { return marker.Position() != start; });
    // Compared at the first movement, when the way covered is a single short step and gives the
    // direction of the path. With pathMode "Forward" the marker's right side points along it.
    EXPECT_LT(glm::distance(marker.Right(), glm::normalize(marker.Position() - start)), 1e-3f);
    game.Run(4);   // it has arrived
    // On arrival the rotation is gone altogether, so the marker stands upright on its island.
    EXPECT_EQ(marker.Right(), glm::vec3(1, 0, 0));
    EXPECT_EQ(game.Complaints(), "");
}

TEST(CornerButtons, OfTheIntroAndTheMapStayInTheSafeArea) {
    // Large insets, so that a button placed against the edge of the whole screen would fall
    // outside the safe area.
    RunningGame game({.safeInset = {200, 0, 200, 300}});
    const auto isSafe = [&](const char* button) {
        const Bounds safe = Canvases::Current().SafeArea();
        const glm::vec2 pixel = game.PixelOf(button);
        // Clamping changes a point only if it lies outside, so an unchanged pixel is inside. This
        // checks the one point of the button that PixelOf gives, not its whole outline.
        return glm::clamp(pixel, safe.min, safe.max) == pixel;
    };
    game.Launch();
    game.RunUntilState(Identifiers::IntroComicsState);
    EXPECT_TRUE(isSafe("SkipButton"));
    game.Start();
    game.Tap("LobbyUI/Map");
    EXPECT_TRUE(isSafe("BackButton"));
}

}   // namespace
