// The sound of the real game, heard at its audio sources.
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Sound.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "engine/audio/AudioSource.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "foundation/Files.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/StagedBattle.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>

using namespace engine;
using namespace Commands;
using namespace Components;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

class SoundTest : public testing::Test {
protected:
    explicit SoundTest(std::filesystem::path assets = {}) : game({.assets = std::move(assets)}) {}

    std::vector<AudioSource*> Playing() const {
        auto sources = game.Find("SoundGlobalManager")->GetAllBelow<AudioSource>();
        std::erase_if(sources, [](const AudioSource* source) { return !source->IsPlaying(); });
        return sources;
    }
    std::vector<std::string> Clips() const {
        std::vector<std::string> names;
        for (const AudioSource* source : Playing()) names.emplace_back(source->clip->Name());
        return names;
    }
    // Runs the game, and adds to `heard` whatever plays meanwhile.
    void Listen(float seconds) {
        for (; seconds > 0; seconds -= 0.05f) {
            for (const std::string& name : Clips()) heard.insert(name);
            game.Run(0.05f);
        }
    }
    static const SoundClip* Clip(std::string_view name) { return &Assets::Current().Load<SoundClip>(name); }
    void Play(std::string_view name, SoundType type = SoundType::FX, bool loops = false) {
        game.World().Command(PlaySoundCommand{{}, Clip(name), type, loops});
    }
    void TearDown() override { EXPECT_EQ(game.Complaints(), ""); }

    StagedBattle game;
    std::set<std::string> heard;
};

TEST_F(SoundTest, TheSwitchActsAtOnceAndIsRemembered) {
    game.Start();
    game.Run(1.1f);
    ASSERT_THAT(Clips(), ElementsAre("theme"));
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.6f);

    game.Tap("LobbyUI/Settings");
    game.Run(1);
    game.Tap("SettingsWindow/Sound");
    EXPECT_THAT(Clips(), IsEmpty());
    game.Tap("SettingsWindow/Close");
    EXPECT_THAT(Clips(), IsEmpty());

    game.Launch();
    game.RunUntil([&] { return !Clips().empty() || game.State() == Identifiers::LoadLocationState; });
    EXPECT_THAT(Clips(), IsEmpty()) << "nor while the game starts";
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_THAT(Clips(), IsEmpty());
    for (int i = 0; i < 2; ++i) game.World().Command(UpdateSoundOptionsCommand{true});
    ASSERT_THAT(Clips(), ElementsAre("theme"));
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.6f);
}

TEST_F(SoundTest, AnAdvertisementMutesTheGameUntilItEnds) {
    game.Start();
    game.Run(1.1f);
    game.Tap("LobbyUI/FreeGold");
    game.RunFrames(5);
    ASSERT_TRUE(game.Find("Advertisement"));
    for (const AudioSource* source : Playing()) EXPECT_EQ(source->Volume(), 0);

    game.RunUntil([&] { return game.Find("Advertisement/finish"); });
    game.Tap("Advertisement/finish");
    game.RunFrames(5);
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.6f);
}

TEST_F(SoundTest, AnAdvertisementEndsTheFadesOfTheMusic) {
    game.Start();
    game.Run(1.1f);
    Play("theme", SoundType::Music, true);
    ASSERT_THAT(Clips(), ElementsAre("theme", "theme"));
    game.Tap("LobbyUI/FreeGold");
    game.RunFrames(5);
    ASSERT_TRUE(game.Find("Advertisement"));
    EXPECT_THAT(Clips(), Contains("theme").Times(1));
    for (const AudioSource* source : Playing()) EXPECT_EQ(source->Volume(), 0);
}

TEST_F(SoundTest, AChangeOfVolumeEndsTheFadesOfItsKind) {
    game.Start();
    Play("win", SoundType::Music, true);
    Play("saw", SoundType::FX, true);
    game.World().Command(StopSoundCommand{{}, Clip("saw")});
    game.Run(0.2f);
    game.World().Command(ChangeVolumeCommand{true, 0.3f});
    EXPECT_THAT(Clips(), ElementsAre("win", "saw"));
    game.World().Command(ChangeVolumeCommand{false, 0.5f});
    EXPECT_THAT(Clips(), ElementsAre("win"));
    game.Run(1);
    ASSERT_THAT(Clips(), ElementsAre("win"));
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.3f);
}

TEST_F(SoundTest, NewMusicReplacesTheOldAndVolumesKeepToTheirKind) {
    game.Start();
    Play("win", SoundType::Music, true);
    Play("saw", SoundType::FX, true);
    game.Run(0.5f);
    EXPECT_THAT(Clips(), ElementsAre("theme", "win", "saw"));
    game.Run(0.6f);
    ASSERT_THAT(Clips(), ElementsAre("win", "saw"));

    game.World().Command(ChangeVolumeCommand{true, 0.3f});
    EXPECT_FLOAT_EQ(Playing()[0]->Volume(), 0.3f);
    EXPECT_FLOAT_EQ(Playing()[1]->Volume(), 1);
    for (int i = 0; i < 20; ++i) Play("lose");
    EXPECT_EQ(Clips().size(), 16u);
}

TEST_F(SoundTest, AFadeOutDoesNotCutTheNextSoundOfItsSource) {
    game.Start();
    Play("hit");
    game.World().Command(StopSoundCommand{{}, Clip("hit")});
    game.Run(Clip("hit")->Length() + 0.05f);
    Play("win");
    game.Run(1.2f);
    ASSERT_THAT(Clips(), ElementsAre("theme", "win"));
    EXPECT_FLOAT_EQ(Playing()[1]->Volume(), 1);
}

TEST_F(SoundTest, FiftyDeathsInOneFrameSoundLikeOne) {
    game.Begin();
    game.Disarm();
    std::vector<Entity*> crowd;
    for (int i = 0; i < 50; ++i) crowd.push_back(&game.Spawn("SatyrContainer", {20 + i, 0}));
    game.RunFrames(2);
    for (Entity* enemy : crowd) enemy->Command(DamageCommand<float>{.DamageValue = 1e10f});
    EXPECT_THAT(Clips(), Contains("monster-fall").Times(1));
}

TEST_F(SoundTest, TheLobbyIsHeard) {
    game.Start({.gold = 100000, .blocks = {{.weapon = "Saw"}}});
    game.Run(1);
    EXPECT_THAT(Clips(), ElementsAre("theme"));
    for (const char* button : {"UpgradeBlockButton/Face", "LobbyUI/BuyBlock", "LobbyUI/Map"}) {
        game.Tap(button);
        Listen(0.6f);
    }
    EXPECT_THAT(heard, IsSupersetOf({"upgrade", "buy", "button", "map"}));

    game.Start();
    game.Tap("LobbyUI/BuyBlock");
    EXPECT_THAT(Clips(), ElementsAre("theme", "denied"));
}

TEST_F(SoundTest, EvolvingMovingAndLosingABlockAreHeard) {
    game.Start({.gold = 100000, .blocks = {{.weapon = "Saw", .weaponStage = 4}, {}}});
    game.Run(1);
    game.Tap("UpgradeWeaponButton/Face");
    Listen(1.5f);
    EXPECT_THAT(heard, Contains("evolve"));

    const glm::vec2 block = game.PixelOfBlock(game.Block(0));
    Input::Current().Down(1, block);
    game.RunFrames(3);
    EXPECT_THAT(Clips(), Contains("grab"));
    Input::Current().Up(1, block);
    game.RunFrames(3);
    EXPECT_THAT(Clips(), Contains("drop"));

    game.GoTo(Identifiers::BattleState);
    game.Block(1).Command(DamageCommand<float>{.DamageValue = 1e10f});
    EXPECT_THAT(Clips(), Contains("block-break"));
}

TEST_F(SoundTest, TheBattleIsHeard) {
    game.Begin({.blocks = {{.weapon = "Saw"}, {.weapon = "PlasmaGun"}, {.weapon = "LaserGun"}}});
    game.Spawn("SatyrContainer", {1, 0});
    game.Spawn("SatyrContainer", {0.5f, 0}, 0, 1);
    Listen(4);
    game.Single<PlayerEnergyComponent>().SetValue(50);
    game.RunFrames(2);
    game.Tap("Panel/Laser/Button");
    Listen(0.2f);
    game.GoTo(Identifiers::LoseState);
    Listen(2);
    EXPECT_THAT(heard, IsSupersetOf({"saw", "plasma", "laser", "hit", "monster-fall", "coin", "block-hit",
                                     "laser-ultimate", "lose"}));

    game.GoTo(Identifiers::WinState);
    game.RunUntilState(Identifiers::MiniComicsState);
    Listen(0.5f);
    EXPECT_THAT(heard, Contains("win"));
}

// The game's data, with the hero's other weapon in his hands.
struct CrossbowData {
    CrossbowData() {
        const char* const logic = "containers/Game/GameLogic.json";
        const std::string text = foundation::ReadFile(assets.path / logic);
        assets.Write(logic, std::regex_replace(text, std::regex("ShootgunContainer"), "CrossbowContainer"));
    }
    const CopyOfAssets assets;
};

struct CrossbowSoundTest : CrossbowData, SoundTest {
    CrossbowSoundTest() : SoundTest(assets.path) {}
};

TEST_F(CrossbowSoundTest, ItsShotsAreHeardAndHit) {
    game.Begin();
    game.Spawn("SatyrContainer", {3, 0});
    Listen(3);
    EXPECT_THAT(heard, IsSupersetOf({"crossbow", "hit"}));
}

}   // namespace
