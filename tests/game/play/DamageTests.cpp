// Damages a rich save by one byte at a time. The real game loads it, plays a battle and saves again.
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "tests/game/RunningGame.h"
#include "tests/game/play/NumberFromEnvironment.h"

#include <gmock/gmock.h>

#include <cctype>
#include <map>
#include <random>

using namespace Components;
using foundation::ReadFile;
namespace fs = std::filesystem;

namespace {

constexpr const char* player = "clzttp.json";
constexpr const char* counters = "agpc.json";
constexpr const char* playTime = "ptic.json";

struct Damage {
    std::string file;
    std::size_t place = 0;
    char before = 0, after = 0;

    // A number stays one, which only a checksum could tell.
    bool IsOtherNumber() const {
        // A digit, point or minus that becomes a digit or a blank can still leave a readable
        // number: 12345 may turn into 12945. The game cannot notice that, so such a loss need not
        // be reported.
        return (std::isdigit(before) || before == '.' || before == '-') && (std::isdigit(after) || after == ' ');
    }
};

class DamageTest : public testing::Test {
protected:
    using Texts = std::map<std::string, std::string>;   // of the files by name, or of the saved records

    DamageTest() {
        // A lost record is noticed only if its value differs from the one it falls back to, so the
        // save is given values of many kinds.
        game.Start({.gold = 12345,
                    .location = 2,
                    .energyLevel = 3,
                    .blocks = {{.level = 2, .weapon = "Saw", .weaponLevel = 2, .weaponStage = 1, .sellCost = 33},
                               {.level = 4, .weapon = "PlasmaGun", .weaponLevel = 3, .sellCost = 70},
                               {},
                               {.level = 3, .weapon = "LaserGun", .weaponStage = 2, .sellCost = 5}}});
        game.Single<MaxCollectedGoldFromLocationComponent>().Value = 56;
        game.Single<PlayerGoldRewardUnlockTimeComponent>().SetValue({1'750'000'100'250});
        game.Single<SoundVolumeComponent>().IsSoundOn = false;
        game.Single<PlayerTutorialProgressComponent>().CurrentStep = 7;
        game.Single<PlayerTutorialProgressComponent>().IsUpgradedEnergyFirstTime = true;
        game.Single<AnalyticsGlobalParametersComponent>().SetLevelCount(31);
        game.Single<PlayTimeInfoComponent>().SetPlayTime(5000);
        game.World().Command(Commands::SaveCommand{});
        // The game ends before the files are read, so what is kept here is their final state.
        game.Quit();
        for (const char* const name : {player, counters, playTime}) whole[name] = ReadFile(game.Folder() / name);
    }

    // The same seed gives the same damage for the same files. The standard fixes the output of
    // mt19937 but not that of the distributions, so the numbers are reduced with % instead.
    Damage RandomDamage(int seed) const {
        std::mt19937 random(static_cast<unsigned>(seed));
        const auto oneOf = [&](std::string_view characters) { return characters[random() % characters.size()]; };
        // Nine times in ten, the player's file is hit. The others share the rest two to one: about
        // 1 in 15 and 1 in 30.
        Damage damage{.file = random() % 10 ? player : random() % 3 ? counters : playTime};
        const std::string& text = whole.at(damage.file);
        damage.place = random() % text.size();
        damage.before = damage.after = text[damage.place];
        // Draws again until the byte really changes. A letter is replaced by another letter about
        // half the time, which spoils names and keeps the syntax whole; the other characters tend
        // to break the syntax itself.
        while (damage.after == damage.before)
            damage.after = std::isalpha(damage.before) && random() % 2 ? oneOf("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKL")
                                                                       : oneOf("\xff\"{}[],:\\\x01\n 0123456789");
        return damage;
    }
    // The saved record that holds the byte. The player's file has many; between them, there is none.
    std::string RecordAt(const std::string& file, std::size_t place) const {
        // Each of the other files counts as one record, under the file's name.
        if (file != player) return file;
        const std::string& text = whole.at(player);
        // Records are JSON stored as text inside JSON, so their quotes are escaped. The search
        // goes back from the byte to the nearest beginning of a record.
        const std::size_t start = text.rfind(R"("{\"TypeIndex)", place);
        // A record ends with a brace and a quote, hence the 2. If they stand at 50 and 51, byte 51
        // still belongs to the record and byte 52 lies between records.
        return start == text.npos || place >= text.find(R"(}")", start) + 2 ? "" : TypeOf(text.substr(start));
    }
    static std::string TypeOf(const std::string& element) {
        // The type's number follows the first colon, and stoi stops at the first character after
        // it. This works on the escaped text of the file as well as on an unescaped element.
        const int type = std::stoi(element.substr(element.find(':') + 1));
        return std::string(VOSKFramework::Core::TypesMap::GetComponentInfo(type)->Name);
    }

    // What the game has read from the files, as it saves it again.
    Texts Load(const Texts& files) {
        // The running game has to end before its folder is emptied, or it could write there again.
        game.Quit();
        fs::remove_all(game.Folder());
        fs::create_directory(game.Folder());
        for (const auto& [name, text] : files) foundation::WriteFile(game.Folder() / name, text);
        // Complaints from earlier rounds must not pass for a report of this damage.
        game.log.entries.clear();
        return Restart();
    }
    // Called without Load, it keeps the folder, so the game reads what it saved itself. That is
    // how the test looks at the state after a battle.
    Texts Restart() {
        game.Launch();
        game.GoTo(Identifiers::LoadDataFromGoogleState);
        game.World().Command(Commands::SaveCommand{});
        Texts records;
        for (const char* const name : {counters, playTime}) records[name] = ReadFile(game.Folder() / name);
        const auto save = foundation::Json::parse(ReadFile(game.Folder() / player));
        // Each element is itself a text of JSON. It is kept whole under the name of its type, so
        // records are compared character by character.
        for (const std::string element : save["Components"]) records[TypeOf(element)] = element;
        return records;
    }
    // A report has two parts: the damaged text kept unchanged in a copy beside the file, and a
    // complaint that names the file.
    bool IsReported(const std::string& file, const std::string& text) const {
        const fs::path copy = game.Folder() / (file + ".broken");
        return fs::exists(copy) && ReadFile(copy) == text &&
               game.Complaints().find(file + " is damaged") != std::string::npos;
    }

    RunningGame game;
    Texts whole;
};

TEST_F(DamageTest, ABadByteCostsOnlyTheRecordThatItHits) {
    // The undamaged save goes through the same path first. It must come back without complaints
    // and byte for byte, or later differences could not be blamed on the damage.
    const Texts expected = Load(whole);
    EXPECT_EQ(game.Complaints(), "");
    EXPECT_EQ(ReadFile(game.Folder() / player), whole[player]);
    // By default seeds 1 to 3 are tried. The variables allow a longer run, or the repetition of
    // one seed that a failure has named.
    const int first = NumberFromEnvironment("DAMAGE_SEED", 1), count = NumberFromEnvironment("DAMAGES", 3);
    int losses = 0;
    for (int seed = first; seed < first + count; ++seed) {
        const Damage damage = RandomDamage(seed);
        Texts files = whole;
        std::string& text = files[damage.file];
        text[damage.place] = damage.after;
        // The lookup uses the undamaged text, where the record's borders are intact. The place is
        // the same in both, since a byte is replaced and not added.
        const std::string hit = RecordAt(damage.file, damage.place);
        // Shows up to 40 characters, starting 20 before the damage. The max keeps the unsigned
        // subtraction from wrapping when the place is below 20.
        SCOPED_TRACE("seed " + std::to_string(seed) + ", in " + hit + ": " +
                     text.substr(std::max<std::size_t>(damage.place, 20) - 20, 40));

        const Texts loaded = Load(files);
        for (const auto& [record, value] : expected)
            if (record != hit) EXPECT_EQ(loaded.at(record), value);
        // Between records nothing may be lost, so an empty name counts as no loss. It also must
        // not reach at, which would throw.
        const bool isLost = !hit.empty() && loaded.at(hit) != expected.at(hit);
        EXPECT_TRUE(!isLost || damage.IsOtherNumber() || IsReported(damage.file, text));
        losses += isLost;

        // A damaged save has to be playable too: a short battle is lost, and the restart then
        // shows whether the records outlived play and another save.
        game.GoTo(Identifiers::BattleState);
        game.Run(0.5f);
        game.GoTo(Identifiers::LoseState);
        game.GoTo(Identifiers::WaitForStartBattleState);
        const Texts played = Restart();
        for (const char* const record : {"TowerStateComponent", "EnergyLevelComponent", "PlayerProgressComponent",
                                         "PlayerGoldRewardUnlockTimeComponent", "SoundVolumeComponent"})
            if (record != hit) EXPECT_EQ(played.at(record), expected.at(record));
        // The battle may add gold, so this is a lower bound and not an equality.
        if (hit != "PlayerGoldComponent") EXPECT_GE(game.Single<PlayerGoldComponent>().Value(), 12345);
    }
    std::cout << count << " damages, " << losses << " records lost" << std::endl;
}

}   // namespace
