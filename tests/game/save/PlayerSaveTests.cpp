/*
 * Tests the way of the player's progress into clzttp.json and back. Most tests write a save by
 * hand or let a game make one, launch on it, move on to a state, and then compare the components,
 * the log and the files. The rule behind most of them is that nothing a player had may vanish
 * silently: what is readable gets loaded, a damaged file is set aside under a .broken name before
 * a new one takes its place, and a file that cannot be read is left alone. A FullDisk makes writes
 * fail for as long as it is in scope.
 */
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/ui/Text.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "game/save/PlayerLoadSaveSystem.h"
#include "game/systems/Economy/PlayerGold.h"
#include "tests/FullDisk.h"
#include "tests/Scripts/VOSKGenerated/KnownTypes.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Components;
using namespace Commands;
using foundation::Json;
using foundation::ReadFile;
using foundation::typeHash;
using foundation::WriteFile;
using testing::HasSubstr;
using Level = foundation::Log::Level;
namespace fs = std::filesystem;

namespace {

// The record goes in as a string, not as an object, so its quotes are escaped. The keys have to
// stay in this order, because the test of the fixed form compares whole elements as text.
std::string Element(std::int32_t type, std::string record) {
    return Json{{"TypeIndex", type}, {"JSON", record}}.dump();
}
template <class T> std::string Element(std::string record) { return Element(typeHash<T>, record); }
// The elements are strings once more, so in the file a quote inside a record carries three
// backslashes. Callers may also pass something that is no string, such as 17, to make a bad
// element.
std::string Save(Json elements) { return Json{{"Components", elements}, {"Systems", Json::array()}}.dump(); }

const std::string gold = Element<PlayerGoldComponent>(R"({"value":70})");
const std::string returning = Element<TutorialInfoComponent>(R"({"IsFirstBattlePassed":true})");

class PlayerSave : public testing::Test {
protected:
    // Quitting comes first, because a game that quits may still write, and that would replace the
    // text. Clearing the log and removing the old copy lets a loop judge each launch by itself.
    // The default state is enough to see loaded values; a test that looks at the tower asks for
    // WaitForStartBattleState.
    void LaunchOn(const std::string& text, std::int32_t state = Identifiers::LoadDataFromGoogleState) {
        game.Quit();
        game.log.entries.clear();
        fs::remove(broken);
        WriteFile(file, text);
        game.Launch();
        game.GoTo(state);
    }
    // Unlike LaunchOn, this leaves the files and the log as they are, so a test that wants the new
    // messages alone has to clear the log first.
    void Restart() {
        game.Launch();
        game.GoTo(Identifiers::WaitForStartBattleState);
    }
    int Gold() const { return game.Single<PlayerGoldComponent>().Value(); }
    // The tag stands for a save that was loaded without damage: it is missing after a first start
    // and also after a load that lost a single element.
    bool IsTagged() const { return game.World().IsHaveSingleComponent<PlayerWasLoadedTagComponent>(); }
    bool HasFailed() const { return game.log.Has(Level::Error, "we cant load player"); }
    // One more than the number of blocks in the save: two saved blocks give 3, and an empty tower
    // gives 1.
    std::size_t TowerHeight() const { return game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size(); }
    // Null if the block carries no weapon, so a caller that expects one dereferences the result
    // directly.
    const Entity* WeaponOf(std::size_t place) const {
        const auto* const current = game.Block(place).GetComponent<CurrentWeaponComponent>();
        return current ? current->Weapon.Get() : nullptr;
    }

    RunningGame game;
    const fs::path file = game.Folder() / "clzttp.json", broken = game.Folder() / "clzttp.json.broken";
};

TEST_F(PlayerSave, AFirstStartIsSilentAndKeepsTheDesignersValues) {
    game.Launch();
    game.GoTo(Identifiers::IntroComicsState);
    EXPECT_FALSE(IsTagged());
    EXPECT_TRUE(game.Single<SoundVolumeComponent>().IsSoundOn);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlayerSave, ARestartBringsBackWhatWasLastSaved) {
    game.Start({.location = 1, .blocks = {{.level = 2, .weapon = "Saw", .weaponStage = 1, .sellCost = 33}, {}}});
    game.Single<PlayerGoldComponent>().SetValue(123);
    game.Single<EnergyLevelComponent>().Value = 4;
    game.Single<MaxCollectedGoldFromLocationComponent>().Value = 56;
    game.Single<PlayerTutorialProgressComponent>().CurrentStep = 3;
    game.Single<PlayerGoldRewardUnlockTimeComponent>().SetValue({1'750'000'100'250});
    game.Single<SoundVolumeComponent>().IsSoundOn = false;
    game.Block(1).GetComponent<LevelComponent>()->SetValue(3);
    game.World().Command(SaveCommand{});
    // This comes after the save and must be lost. Finding 123 below shows that the value came from
    // the file and not from memory.
    game.Single<PlayerGoldComponent>().SetValue(999);

    Restart();
    EXPECT_EQ(Gold(), 123);
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 1);
    EXPECT_EQ(game.Single<EnergyLevelComponent>().Value, 4);
    EXPECT_EQ(game.Single<MaxCollectedGoldFromLocationComponent>().Value, 56);
    EXPECT_EQ(game.Single<PlayerTutorialProgressComponent>().CurrentStep, 3);
    EXPECT_EQ(game.Single<PlayerGoldRewardUnlockTimeComponent>().Value().unixMilliseconds, 1'750'000'100'250);
    EXPECT_FALSE(game.Single<SoundVolumeComponent>().IsSoundOn);
    ASSERT_EQ(TowerHeight(), 3u);
    EXPECT_EQ(game.Block(1).GetComponent<LevelComponent>()->Value(), 3);
    EXPECT_EQ(WeaponOf(0)->ContainerID(), "Saw");
    EXPECT_EQ(WeaponOf(0)->GetComponent<LevelStageComponent>()->Value(), 1);
    EXPECT_EQ(game.Single<TowerStateComponent>().BlocksData[0].SellCost, 33);
    EXPECT_TRUE(IsTagged());
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlayerSave, QuittingInABattleKeepsTheLayoutAndQuittingAfterAWinKeepsTheWin) {
    game.Start({.gold = 5, .blocks = {{}, {}}}, Identifiers::BattleState);
    // The battle has now cost a block, but the save must hold the tower as it was laid out, so
    // both blocks return and the height is 3.
    game.Block(0).VoskDestroy();
    game.World().Command(SaveCommand{});
    Restart();
    EXPECT_EQ(TowerHeight(), 3u);

    // This state lies behind a win. The location has gone from 0 to 1, and the tower and the 5
    // gold are gone, although the game is left before the next lobby.
    game.GoTo(Identifiers::MiniComicsState);
    Restart();
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 1);
    EXPECT_EQ(TowerHeight(), 1u);
    EXPECT_EQ(Gold(), 0);
}

TEST_F(PlayerSave, TheFileHasItsFixedForm) {
    game.Start({.gold = 70, .blocks = {{.level = 2, .sellCost = 9}}});
    const std::string text = ReadFile(file);
    EXPECT_THAT(text, testing::StartsWith(R"({"Components":[")"));
    EXPECT_THAT(text, testing::EndsWith(R"("],"Systems":[]})"));
    // The type numbers in this test are written out, while most others take them from typeHash. If
    // a hash changed, those would change along with the game and still pass, but existing saves
    // would no longer load; this test would fail.
    EXPECT_THAT(text, HasSubstr(R"("{\"TypeIndex\":-1130729730,\"JSON\":\"{\\\"value\\\":70}\"}")"));

    // A block without a weapon still writes its WeaponData, filled with zeros. Places are object
    // keys, so they are strings.
    const std::string tower = R"({"BlocksData":{"0":{"BlockContainerId":)" +
                              std::to_string(foundation::HashOfName("TowerBlock")) +
                              R"(,"Level":2,"SellCost":9,"WeaponData":{"WeaponId":0,"Level":0,"LevelStage":0}}}})";
    const std::vector<std::string> elements = Json::parse(text)["Components"];
    // The lookup result is dereferenced unchecked, so an element with an unregistered type number
    // must not occur in the file.
    const auto isOfAKnownType = [known = KnownTypes()](const std::string& element) {
        return known.contains(TypesMap::GetComponentInfo(Json::parse(element)["TypeIndex"].get<std::int32_t>())->Name);
    };
    // A component that is added to the save or dropped from it changes this count, whereas the
    // comparison below would not notice an addition.
    EXPECT_EQ(std::ranges::count_if(elements, isOfAKnownType), 9);
    // IsSupersetOf leaves the order of the elements open; the text of each has to match exactly.
    EXPECT_THAT(elements, testing::IsSupersetOf({Element(-1087339804, tower), Element(1533035463, R"({"Value":0})"),
                                                 Element(-660403500, R"({"value":"0001-01-01T00:00:00"})"),
                                                 Element(1595419259, R"({"IsSoundOn":true})")}));
}

TEST_F(PlayerSave, NothingIsWrittenBeforeTheFileWasRead) {
    LaunchOn(Save({gold}));
    Entity& player = *game.Single<PlayerGoldComponent>().Owner;
    player.RemoveVoskSystem<Systems::PlayerLoadSaveSystem>();
    player.AddVoskSystem(new Systems::PlayerLoadSaveSystem);   // a new one has heard no LoadCommand
    game.World().Command(SaveCommand{});
    // The save here has a single element and the game's own saves have more, so a write would show
    // even though the gold in memory is the same 70.
    EXPECT_EQ(ReadFile(file), Save({gold}));
}

TEST_F(PlayerSave, UnknownKeysAreIgnoredAndMissingOnesAreZero) {
    // An empty record turns the sound off, although a new player starts with it on: a saved field
    // that is missing becomes zero. SoundVolume is not part of the record and so keeps its value.
    // A null in place of the blocks counts as no blocks.
    LaunchOn(Save({Element<PlayerGoldComponent>(R"({"gems":[1],"value":70})"), Element<SoundVolumeComponent>("{}"),
                   Element<TowerStateComponent>(R"({"BlocksData":null})")}));
    EXPECT_EQ(Gold(), 70);
    EXPECT_FALSE(game.Single<SoundVolumeComponent>().IsSoundOn);
    EXPECT_GT(game.Single<SoundVolumeComponent>().SoundVolume, 0);
    EXPECT_TRUE(IsTagged());
    EXPECT_FALSE(fs::exists(broken));
}

TEST_F(PlayerSave, ABadElementLosesOnlyItselfAndTheFileIsKeptAside) {
    // These fail at different depths: no string, a string that is no JSON, an unknown type, a
    // value of the wrong kind, numbers out of range, a day that the calendar lacks, a place that
    // is no number, and brackets nested so deeply that a recursive parser could exhaust the stack.
    const std::vector<Json> bad{
        17,
        "no JSON",
        Element(12345, "{}"),   // a component of a newer version
        Element<PlayerProgressComponent>(R"({"Value":"two"})"),
        Element<PlayerProgressComponent>(R"({"Value":-1})"),
        Element<PlayerProgressComponent>(R"({"Value":2147483647})"),
        Element<EnergyLevelComponent>(R"({"Value":1e99})"),
        Element<PlayerGoldComponent>(R"({"value":-5})"),
        Element<PlayerGoldRewardUnlockTimeComponent>(R"({"value":"2026-02-30T00:00:00"})"),
        Element<TowerStateComponent>(R"({"BlocksData":{"top":{}}})"),
        Element<TowerStateComponent>(std::string(100'000, '[')),
    };
    for (const Json& element : bad) {
        SCOPED_TRACE(element.dump().substr(0, 100));
        // The bad element stands between two good ones, so loading has to go on behind it as well
        // as keep what came before.
        const std::string text = Save(Json::array({gold, element, returning}));
        LaunchOn(text);
        EXPECT_TRUE(HasFailed());
        EXPECT_FALSE(IsTagged());
        EXPECT_EQ(Gold(), 70);
        // A number out of range is dropped, not moved to the nearest limit: 2147483647 leaves the
        // location at 0.
        EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 0);
        EXPECT_TRUE(game.Single<TutorialInfoComponent>().IsFirstBattlePassed);
        game.World().Command(SaveCommand{});
        EXPECT_EQ(ReadFile(broken), text);
        EXPECT_NE(ReadFile(file), text);
    }
}

TEST_F(PlayerSave, DamageIsToldInOneMessageAndNotAgainOnceItIsMended) {
    game.Start({.gold = 70});
    game.Quit();
    std::string text = ReadFile(file);
    // The last match of each is hit in its first character, so 70} becomes ?0} and true} becomes
    // ?rue}. This spoils the record inside the element, while the element and the file around it
    // still parse.
    for (const char* const value : {"70}", "true}"}) text[text.rfind(value)] = '?';   // the gold, and the sound
    WriteFile(file, text);
    for (const char* const name : {"agpc.json", "ptic.json"}) WriteFile(game.Folder() / name, "{");

    // The texts are joined, so a second message would spoil the exact comparison below. Clearing
    // the log makes the next call see the next start alone.
    const auto messages = [&] {
        std::string all;
        for (const auto& entry : game.log.entries)
            if (entry.text.starts_with("Your saved progress was damaged.")) all += entry.text;
        game.log.entries.clear();
        return all;
    };
    Restart();
    const std::string folder = game.Folder().string();
    // The two damaged statistics files share one word in the list of losses, but each has its own
    // copy.
    EXPECT_EQ(messages(),
              "Your saved progress was damaged.\nYou may have lost:\ngold\nsound volume\nstatistics\n\n"
              "What was damaged is kept as:\n" +
                  folder + "/clzttp.json.broken\n" + folder + "/agpc.json.broken\n" + folder + "/ptic.json.broken");
    Restart();
    EXPECT_EQ(messages(), "");
}

TEST_F(PlayerSave, AFileThatIsCutOffKeepsItsWholeElements) {
    const std::string whole = Save({returning, gold, Element<EnergyLevelComponent>(R"({"Value":3})")});
    // The last 15 characters are the end of the file behind the elements. The other 10 come from
    // the energy element and take its 3 with them, so this one is lost and the two before it are
    // whole.
    const std::string cut = whole.substr(0, whole.size() - 25);
    LaunchOn(cut, Identifiers::WaitForStartBattleState);
    EXPECT_TRUE(HasFailed());
    EXPECT_EQ(Gold(), 70);
    EXPECT_EQ(game.Single<EnergyLevelComponent>().Value, 0);

    game.log.entries.clear();
    // The first launch has already replaced the cut file with a sound one, so this start has
    // nothing to complain about, and the copy still holds the cut text.
    Restart();
    EXPECT_EQ(Gold(), 70);
    EXPECT_EQ(game.Complaints(), "");
    EXPECT_EQ(ReadFile(broken), cut);
}

TEST_F(PlayerSave, AFileOfTheWrongShapeIsReported) {
    for (const std::string text : {"", "[]", R"({"Components":5})", "\xff\xfe", R"({"Components":[],"Systems":["{}"]})",
                                   R"({"Compoments":[],"Systems":[]})"}) {
        LaunchOn(text);
        EXPECT_TRUE(HasFailed()) << text;
        EXPECT_EQ(ReadFile(broken), text);
    }
    // An object with neither key passes as a sound save, while one that has Systems and a misspelt
    // Components does not.
    LaunchOn("{}");
    EXPECT_TRUE(IsTagged());
}

TEST_F(PlayerSave, AFailedWriteKeepsTheOldFileAndTheGameGoesOn) {
    game.Write({.gold = 70});
    const std::string before = ReadFile(file);
    {
        const FullDisk disk;
        Restart();
        // The game moves on past a win while nothing can be written, so the new location exists in
        // memory alone.
        game.GoTo(Identifiers::GlobalMapState);
    }
    EXPECT_TRUE(game.log.Has(Level::Error, "clzttp.json can't be saved"));
    EXPECT_EQ(ReadFile(file), before);

    // With the disk free again, one ordinary save brings out the progress made in the meantime:
    // location 1 instead of 0.
    game.World().Command(SaveCommand{});
    Restart();
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, 1);
}

TEST_F(PlayerSave, AFailedSaveIsRepeatedWhateverTheGameDoes) {
    game.Start({}, Identifiers::BattleState);
    const auto failToSave = [&](int gold) {
        const FullDisk disk;
        game.Single<PlayerGoldComponent>().SetValue(gold);
        game.World().Command(SaveCommand{});
        // The repeated write must bring the values from the moment of the failed save, 77 or 88,
        // and not this later 5.
        game.Single<PlayerGoldComponent>().SetValue(5);   // belongs to no save yet
    };
    // Raw strings, so the three backslashes stand here just as they do in the file.
    const std::string gold77 = R"(\\\"value\\\":77})", gold88 = R"(\\\"value\\\":88})";
    const fs::path counters = game.Folder() / "agpc.json";

    failToSave(77);
    fs::remove(counters);
    // The repetition must not depend on game time going on. The removed agpc.json has to come back
    // too, which shows that the statistics are repeated in the same way.
    game.Engine().SetPaused(true);   // it is minimised
    game.Run(4);
    EXPECT_THAT(ReadFile(file), HasSubstr(gold77));
    EXPECT_TRUE(fs::exists(counters));

    failToSave(88);
    // No frames run between the failure and this, so quitting itself has to write what is still
    // owed.
    game.Quit();
    EXPECT_THAT(ReadFile(file), HasSubstr(gold88));
}

TEST_F(PlayerSave, ADamagedFileOnAFullDiskKeepsItsReadablePartForTheNextStart) {
    const std::string text = Save({gold, "no JSON", returning});
    WriteFile(file, text);
    {
        // Neither the copy nor a new save can be written now. The damaged file must therefore stay
        // in place, or its readable part would be lost.
        const FullDisk disk;
        Restart();
        game.Quit();
    }
    // This start finds the same damaged file, takes the 70 gold from it again and can at last make
    // the copy.
    Restart();
    EXPECT_EQ(Gold(), 70);
    EXPECT_EQ(ReadFile(broken), text);
}

TEST_F(PlayerSave, WhatCannotBeReadEndsTheGameAndNothingIsChanged) {
    const std::map<std::string, std::string> analytics{{"agpc.json", R"({"sessionCount":5})"},
                                                       {"ptic.json", R"({"playTime":500})"}};
    for (const auto& [name, text] : analytics) WriteFile(game.Folder() / name, text);
    // Four ways in which reading fails: an error during the read, a folder, a link to nothing and
    // a link to itself. The link to nothing matters most, because it must not pass for a missing
    // file, which would mean a first start.
    const std::pair<std::string, std::string> targetsAndCauses[] = {{"/proc/self/mem", "Input/output error"},
                                                                    {"/proc", "Is a directory"},
                                                                    {"away.json", "No such file or directory"},
                                                                    {file, "Too many levels of symbolic links"}};
    for (const auto& [target, cause] : targetsAndCauses) {
        SCOPED_TRACE(cause);
        game.log.entries.clear();
        fs::create_symlink(target, file);
        game.Launch();
        game.RunUntil([&] { return HasFailed(); });
        EXPECT_TRUE(game.log.Has(Level::Error, "can't be read:\n" + file.string() + ": " + cause));
        // The run ends with exit code 1 instead of going on with an empty player.
        EXPECT_EQ(game.Engine().Run(), 1);

        // Even a game that went on would change nothing, whether the file comes back or not.
        fs::remove(file);
        // Six seconds are longer than the five between two timed writes of the statistics, so
        // those get their chance as well.
        game.Run(6);
        game.World().Command(SaveCommand{});
        game.Quit();
        // The statistics files could be read without trouble, but they too must stay as they are
        // in a run that could not read the progress.
        for (const auto& [name, text] : analytics) EXPECT_EQ(ReadFile(game.Folder() / name), text);
        EXPECT_FALSE(fs::exists(file) || fs::exists(broken));
    }
}

TEST_F(PlayerSave, ASaveThatTurnsUpDuringPlayIsKept) {
    game.Launch();
    game.GoTo(Identifiers::LoadDataFromGoogleState);
    for (const fs::path& copy : {broken, fs::path(broken.string() + "-2")}) {   // before the first save, and after it
        // The name of the copy makes the two texts differ, so the check can tell which file ended
        // up where. As an element it is no JSON, which does not matter, since this save is set
        // aside and not loaded.
        const std::string text = Save({gold, copy.string()});
        WriteFile(file, text);
        game.World().Command(SaveCommand{});
        // The first command sets the foreign file aside and writes its own. The second finds that
        // own file and must not take it for another foreign one, or a further copy would appear.
        game.World().Command(SaveCommand{});
        EXPECT_EQ(ReadFile(copy), text);
        EXPECT_NE(ReadFile(file), text);
    }
    EXPECT_FALSE(fs::exists(broken.string() + "-3"));   // its own saves need no copy
}

TEST_F(PlayerSave, ADeletedFolderIsMadeAgain) {
    game.Start({.gold = 70});
    fs::remove_all(game.Folder());
    // The save went with the folder, so the 70 gold found after the restart were written here,
    // from memory.
    game.World().Command(SaveCommand{});
    Restart();
    EXPECT_EQ(Gold(), 70);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlayerSave, CountsStopAtTheLimitOfASave) {
    constexpr int most = 1'000'000'000;
    game.Start({.gold = most - 10, .location = most});
    // Without a limit the sums would be 1,000,000,030, then 2,000,000,030, then 3,000,000,030, and
    // the last is more than an int holds. With it, the gold stops at 1,000,000,000 after the first
    // reward.
    for (const int reward : {40, most, most}) Systems::GiveGold(reward);
    EXPECT_EQ(Gold(), most);
    EXPECT_EQ(game.Find("LobbyUI/Gold/Amount")->Get<Text>()->GetText(), std::to_string(most));
    // Set past the limit directly, so here it is the way through the file that has to bring it
    // back to the limit.
    game.Single<MaxCollectedGoldFromLocationComponent>().Value = most + 30;
    game.World().Command(SaveCommand{});
    Restart();
    EXPECT_EQ(Gold(), most);
    EXPECT_EQ(game.Single<MaxCollectedGoldFromLocationComponent>().Value, most);

    // A win at the last countable location must not lead to 1,000,000,001, which the next start
    // would reject as out of range.
    game.GoTo(Identifiers::MiniComicsState);
    Restart();
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, most);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlayerSave, TradeAtTheLimitOverflowsNothing) {
    constexpr int most = 1'000'000'000;
    // Added to almost 5000 gold, this price would overflow an int, so the sum has to be limited
    // before or while it is formed.
    game.Start({.gold = 5000, .blocks = {{.sellCost = std::numeric_limits<int>::max()}}});
    game.RunFrames(3);
    game.Tap("UpgradeBlockButton");
    ASSERT_LT(Gold(), 5000);
    game.Drag(game.PixelOfBlock(game.Block(0)), game.PixelOf("LobbyUI/Sell"));
    EXPECT_EQ(Gold(), most);

    // The totals of this minute's statistics pass what an int holds, which the sanitizer would report.
    for (const int change : {-most, most, -most, most, -most, most}) Systems::GiveGold(change);
    // The changes took the gold from the limit to 0 and back three times. That is 3,000,000,000 in
    // each direction, while the gold itself stayed in range.
    EXPECT_EQ(Gold(), most);
}

TEST_F(PlayerSave, AnAnalyticsElementIsSkippedAndAnotherThatThePlayerLacksIsAdded) {
    // Statistics have their own files and live on another entity. Loading these elements into the
    // player would give it components of its own beside the real ones, so they are passed over
    // without a complaint.
    LaunchOn(Save({Element<AnalyticsGlobalParametersComponent>(R"({"levelCount":9})"),
                   Element<PlayTimeInfoComponent>(R"({"playTime":500})"), gold}));
    Entity& player = *game.Single<PlayerGoldComponent>().Owner;
    EXPECT_FALSE(player.GetComponent<AnalyticsGlobalParametersComponent>());
    EXPECT_FALSE(player.GetComponent<PlayTimeInfoComponent>());
    EXPECT_EQ(game.Single<AnalyticsGlobalParametersComponent>().LevelCount(), 0);
    EXPECT_EQ(Gold(), 70);
    EXPECT_EQ(game.Complaints(), "");

    // The opposite case: a component that belongs in this save but is missing from the player is
    // created by loading.
    player.RemoveComponent<TutorialInfoComponent>();
    WriteFile(file, Save({returning}));
    game.World().Command(LoadCommand{});
    EXPECT_TRUE(player.GetComponent<TutorialInfoComponent>());
}

TEST_F(PlayerSave, TheGameRunsWithoutAFolderToSaveTo) {
    fs::remove_all(game.Folder());
    // A plain file under the folder's name means that the folder cannot be created either, and
    // that file must survive too.
    WriteFile(game.Folder(), "in the way");
    Restart();
    game.GoTo(Identifiers::GlobalMapState);
    EXPECT_TRUE(game.log.Has(Level::Error, "Nothing can be saved"));
    EXPECT_EQ(ReadFile(game.Folder()), "in the way");
}

TEST_F(PlayerSave, ADamagedFileThatCannotBeSetAsideIsNeverOverwritten) {
    WriteFile(file, "damaged");
    // Folders occupy all ten names that a copy can have, from .broken to .broken-10. The first has
    // something in it, so it cannot simply be replaced.
    fs::create_directories(broken / "in the way");
    for (int copy = 2; copy <= 10; ++copy) fs::create_directories(broken.string() + "-" + std::to_string(copy));
    game.Launch();
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(ReadFile(file), "damaged");

    // One free name is enough: the next save first moves the damaged text there and only then
    // writes its own.
    fs::remove_all(broken);
    game.World().Command(SaveCommand{});
    EXPECT_EQ(ReadFile(broken), "damaged");
    EXPECT_NE(ReadFile(file), "damaged");
}

// Copies take the first free name and stop at 10. With eight names taken, ninth goes to -9, the
// same text again makes no further copy, tenth goes to -10, and eleventh replaces it there. The
// earliest copies are never the ones to go.
TEST_F(PlayerSave, TheFirstCopiesOfDamagedFilesStay) {
    const auto copy = [&](int number) { return broken.string() + "-" + std::to_string(number); };
    WriteFile(broken, "first");
    for (int number = 2; number <= 8; ++number) WriteFile(copy(number), "later");
    // The second start finds the same file again, as if the first had been killed before it could save.
    for (const char* const damaged : {"ninth", "ninth", "tenth", "eleventh"}) {
        WriteFile(file, damaged);
        game.Launch();
        game.GoTo(Identifiers::LoadDataFromGoogleState);
    }
    EXPECT_EQ(ReadFile(broken), "first");
    EXPECT_EQ(ReadFile(copy(9)), "ninth");
    EXPECT_EQ(ReadFile(copy(10)), "eleventh");
    EXPECT_FALSE(fs::exists(copy(11)));
}

TEST_F(PlayerSave, ALinkLeadsToTheSave) {
    const TemporaryFolder drive;
    fs::create_symlink(drive.path / "save.json", file);
    game.Start({.gold = 70});   // creates the file
    Restart();
    EXPECT_EQ(Gold(), 70);
    // Saving has to write to the target of the link. Renaming a finished file onto this path would
    // replace the link and leave the other drive with an old save.
    EXPECT_TRUE(fs::is_symlink(file));
}

TEST_F(PlayerSave, AMisspeltKeyLosesOnlyItsValueAndIsReported) {
    // Builds a tower of two equal blocks with a chosen spelling of one key. A Json object is not
    // meant to hold a key twice, so the second place is renamed in the finished text: replacing
    // "1" by "0" gives two entries for place 0.
    const auto tower = [](const char* level, const char* secondPlace) {
        const Json block{{"BlockContainerId", foundation::HashOfName("TowerBlock")}, {level, 3}, {"SellCost", 9}};
        std::string text = Json{{"BlocksData", {{"0", block}, {"1", block}}}}.dump();
        text.replace(text.find(R"("1")"), 3, secondPlace);
        return Element<TowerStateComponent>(text);
    };
    for (const std::string& element :
         {Element<PlayerGoldComponent>(R"({"valve":70})"), tower("Levei", R"("1")"), tower("Level", R"("0")")}) {
        SCOPED_TRACE(element);
        LaunchOn(Save({element, returning}), Identifiers::WaitForStartBattleState);
        EXPECT_TRUE(HasFailed());
        EXPECT_EQ(ReadFile(broken), Save({element, returning}));
        // In both tower cases at least one block has to survive beside the part of the tower that
        // is always there, hence 2.
        if (element.find("Block") != element.npos) EXPECT_GE(TowerHeight(), 2u);
    }
    LaunchOn(Save({tower("Level", R"("1")")}));   // it only lacks the weapons, as an older save may
    EXPECT_FALSE(HasFailed());
}

TEST_F(PlayerSave, ATowerLoadsWithoutWhatTheDataNoLongerHas) {
    const std::int32_t block = foundation::HashOfName("TowerBlock"), saw = foundation::HashOfName("Saw");
    const auto saved = [](std::int32_t id, int level, std::int32_t weapon, int weaponLevel) {
        return Json{{"BlockContainerId", id},
                    {"Level", level},
                    {"SellCost", -40},
                    {"WeaponData", {{"WeaponId", weapon}, {"Level", weaponLevel}}}};
    };
    // The block at -3 is of an unknown kind and falls away. The other two move down to places 0
    // and 1, which makes a height of 3; the first loses its unknown weapon and the second keeps
    // its saw.
    const Json blocks{{"-3", saved(777, 1, 0, 0)},
                      {"1", saved(block, 2'000'000'000, 888, 1)},
                      {"2", saved(block, -7, saw, 2'147'483'647)}};
    LaunchOn(Save({returning, Element<TowerStateComponent>(Json{{"BlocksData", blocks}}.dump())}),
             Identifiers::WaitForStartBattleState);
    ASSERT_EQ(TowerHeight(), 3u);
    EXPECT_THAT(game.Complaints(), testing::AllOf(HasSubstr("777"), HasSubstr("888"), HasSubstr("2000000000")));
    EXPECT_EQ(WeaponOf(0), nullptr);
    EXPECT_LT(RankOf(*WeaponOf(1)).Level, 1000);
    // The saved levels of 2,000,000,000 and -7 have to come out between 1 and 999, and the price
    // of -40 must not stay negative.
    for (const auto& [place, data] : game.Single<TowerStateComponent>().BlocksData) {
        EXPECT_THAT(RankOf(game.Block(static_cast<std::size_t>(place))).Level,
                    testing::AllOf(testing::Ge(1), testing::Lt(1000)));
        EXPECT_GE(data.SellCost, 0);
    }
    // A second of battle shows that the corrected tower can be played and not just loaded.
    game.GoTo(Identifiers::BattleState);
    game.Run(1);
}

TEST_F(PlayerSave, TheLargestNumbersThatASaveMayHoldStillPlay) {
    constexpr int most = 1'000'000'000;
    // One below the limit, so the win on the way to the map still counts and leads to exactly
    // 1,000,000,000. The gold, the energy level and the tutorial step are at the limit from the
    // start, and whatever is computed from them must cope.
    game.Start({.gold = most, .location = most - 1, .energyLevel = most, .tutorialStep = most});
    game.GoTo(Identifiers::BattleState);
    game.Run(1);
    game.GoTo(Identifiers::GlobalMapState);
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(game.Single<PlayerProgressComponent>().Value, most);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
