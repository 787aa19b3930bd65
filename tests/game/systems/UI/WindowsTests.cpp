// The loading screen, the battle window and the popups, in the real game and by touches.
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/Sound.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/UI/CanvasComponents.h"
#include "Scripts/Components/UI/Views/Progress/StageProgressBarDrawer.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/service/Services.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/core/components/SharedComponents.h"
#include "game/systems/UI/UISystem.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Commands;
using namespace Components;
using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Stands in for the advertisement systems, so that a test gives the answers, and hears what else the windows send.
class Listener final
    : public SystemOf<Listener, BaseSystem, IReactGlobalCommand<ShowRewardedAdCommand>,
                      IReactGlobalCommand<ShowInterAdCommand>, IReactGlobalCommand<AnalyticsEventCommand>,
                      IReactGlobalCommand<SaveCommand>, IReactGlobalCommand<UpdateSoundOptionsCommand>,
                      IReactGlobalCommand<EnergyRewardRequestCommand>> {
public:
    // The callback is kept instead of called, so an advertisement stays open until a test answers
    // it through the list.
    void CommandGlobalReact(const ShowRewardedAdCommand& command) override { ads.push_back(command.OnRewarded); }
    void CommandGlobalReact(const ShowInterAdCommand& command) override { ads.push_back(command.OnAdClosed); }
    void CommandGlobalReact(const SaveCommand&) override { ++saves; }
    void CommandGlobalReact(const UpdateSoundOptionsCommand& command) override {
        soundSwitches.push_back(command.IsSoundOn);
    }
    void CommandGlobalReact(const EnergyRewardRequestCommand&) override { ++energyRewards; }
    // Two kinds of events get through: those whose name starts with "app_", by name, and
    // "level_finish", by the value of its "result" parameter. A lost battle therefore appears as
    // "lose". The result must be a string, or std::get throws.
    void CommandGlobalReact(const AnalyticsEventCommand& command) override {
        if (command.EventName.starts_with("app_")) events.push_back(command.EventName);
        for (const auto& [name, value] : command.Parameters)
            if (command.EventName == "level_finish" && name == "result") events.push_back(std::get<std::string>(value));
    }

    // The callbacks of rewarded and interstitial advertisements share this list in the order of
    // the requests. A test answers with true for one that was watched and false for one that was
    // not, and may call the same callback again.
    std::vector<std::function<void(bool)>> ads;
    std::vector<std::string> events;
    std::vector<bool> soundSwitches;
    int saves = 0, energyRewards = 0;
};

// Runs the whole game and looks at its windows by the paths of their objects. Most tests begin
// with Start or LoseWith, which also connect the listener; a test that calls the game directly
// hears nothing in it.
class WindowsTest : public testing::Test {
protected:
    // Pausing the AdsManager entity leaves the advertisement requests to the listener, so a test
    // decides when and how they are answered. The two frames at the end let the windows of the
    // given state settle before a test looks for them.
    void Start(const Progress& progress = {}, std::int32_t state = Identifiers::BattleState) {
        game.Start(progress, state);
        for (Entity* const entity : game.World().Entities)
            if (entity->IsAlive && entity->ID == "AdsManager") entity->Pause();
        Entity& entity = Entity::Get("Listener");
        // The system has to be on the entity before Init, which is what starts it listening.
        entity.AddVoskSystem(heard);
        entity.Init();
        game.RunFrames(2);
    }
    // The player begins with 100 gold, so a loss with 40 collected must end at 140, or at 180 when
    // doubled. The transition is forced, without a death or a leave, and the short run afterwards
    // gives the window time to open before it is touched.
    void LoseWith(int collectedGold) {
        Start({.gold = 100});
        game.Single<CollectedGoldComponent>().SetValue(collectedGold);
        game.World().Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoseState});
        game.RunUntilState(Identifiers::LoseState);
        game.Run(0.3f);
    }
    // This is a real tap, so whatever covers the button stops it. Callers that expect that check
    // for the window themselves.
    void Pause() {
        game.Tap("BattleWindow/Pause");
        game.Run(0.3f);
    }

    // A missing object throws with its path, which fails the test with a readable message instead
    // of a crash. An object that is found must carry a T itself, since the result is dereferenced.
    template <class T> T& Part(std::string_view path) {
        const SceneObject* const object = game.Find(path);
        if (!object) throw std::runtime_error(std::string(path) + " is not on the screen");
        return *object->Get<T>();
    }
    std::string TextOf(std::string_view path) { return Part<Text>(path).GetText(); }
    void Click(std::string_view path) { Part<Button>(path).OnClick(); }   // unlike a tap, takes no frame
    int Gold() { return game.Single<PlayerGoldComponent>().Value(); }
    PlayerEnergyComponent& Energy() { return game.Single<PlayerEnergyComponent>(); }

    RunningGame game;
    // The Ref lets a test read what was heard for as long as the fixture lives, whatever happens
    // to the entity that the system was added to.
    const foundation::Ref<Listener> heard = new Listener;
};

// Launch is used here because Start runs on to a later state, when the first loading screen is
// over.
TEST_F(WindowsTest, TheLoadingScreenCoversTheStartAndShowsEachStep) {
    game.Launch();
    game.RunUntilState(Identifiers::PlayerLoadState);
    EXPECT_EQ(TextOf("LoadingScreen/Percent"), "66%");
    game.GoTo(Identifiers::BattleState);
    game.RunFrames(2);
    EXPECT_FALSE(game.Find("LoadingScreen"));
}

TEST_F(WindowsTest, ALaterLoadingScreenStaysBetweenZeroAndAHundredPercent) {
    Start();
    game.World().Command(ShowUICommand{Identifiers::LoadingScreen_UIIdentifier});
    // The text is read right after the command, with no frame between, so the screen has to update
    // itself while it handles the command.
    const auto add = [&](float weight) {
        game.World().Command(AddLoadingProgressCommand{weight});
        return TextOf("LoadingScreen/Percent");
    };
    EXPECT_EQ(add(1), "0%");   // no maximum yet
    game.World().Command(SetLoadingProgressMaxCommand{4});
    // 1.5 of 4 is 37.5%, and the fraction is cut off, not rounded. The 1 added before there was a
    // maximum does not count, or the text would be 62%.
    EXPECT_EQ(add(1.5f), "37%");
    // The sum is now 10.5 of 4, far beyond the maximum, and is held at 100%.
    EXPECT_EQ(add(9), "100%");
}

TEST_F(WindowsTest, TheBlackoutTakesTheTouchesOfTheHud) {
    Start();
    const Actor& canvas = *FindAdditionalCanvas(game.World(), Identifiers::TutorialCanvas);
    // The dark case has to come first: its tap opens nothing, so the light case starts without a
    // window. In the other order the window would still be open from the first tap.
    for (const bool isDark : {true, false}) {
        canvas.Command(ShowBlackOutCommand{isDark});
        Pause();
        EXPECT_EQ(game.Find("PauseWindow") == nullptr, isDark);
    }
}

TEST_F(WindowsTest, TheAimAreaLiesBetweenTheTopRowAndThePanel) {
    Start();
    // The running game has set these bounds by itself. They are 10.8 wide and 13.1 high, from -5.2
    // to 7.9.
    const Bounds area = game.Single<TouchBoundsComponent>().TouchBounds;
    EXPECT_NEAR(area.Size().x, 10.8f, 0.01f);
    EXPECT_NEAR(area.min.y, -5.2f, 0.01f);
    EXPECT_NEAR(area.max.y, 7.9f, 0.01f);
}

TEST_F(WindowsTest, TheGrenadeButtonWorksFromExactlyItsCost) {
    Start();
    // The price is read from the label, so the test keeps working when the game's data change it,
    // and it also ties the shown price to the real one.
    const int cost = std::stoi(TextOf("Grenade/Cost/Amount"));
    // One below the price goes first, because the tutorial flag stays set after the first use and
    // would spoil the check of a refused tap.
    for (const int energy : {cost - 1, cost}) {
        Energy().SetValue(energy);
        game.RunFrames(1);
        EXPECT_EQ(TextOf("Energy/Amount"), std::to_string(energy));
        game.Tap("Grenade/Button");
        EXPECT_EQ(game.Single<PlayerTutorialProgressComponent>().IsGrenadeAbilityUsedFirstTime, energy == cost);
    }
    // The flag is set by the tap, but the energy may be taken some frames later, so the test waits
    // for it with a limit.
    game.RunUntil([&] { return Energy().Value() < cost; }, 2);
}

TEST_F(WindowsTest, AnUltimateIsOfferedOnlyWhileItsWeaponStands) {
    // The tower has a laser gun and a saw but no plasma weapon, so the Plasma button is missing,
    // while the Laser button is there and merely disabled for want of energy.
    Start({.blocks = {{.weapon = "LaserGun"}, {.weapon = "Saw"}}});
    EXPECT_FALSE(game.Find("Panel/Plasma/Button"));
    EXPECT_FALSE(Part<Button>("Panel/Laser/Button").isInteractable);
    Energy().SetValue(200);
    game.RunFrames(1);
    game.Tap("Panel/Laser/Button");
    const int left = Energy().Value();
    EXPECT_EQ(left, 200 - std::stoi(TextOf("Panel/Laser/Amount")));

    // No frame runs between the deaths and the click, so the button is still on the screen from
    // before. The press itself must notice that the weapon is gone: it takes no energy and removes
    // the button at once.
    for (Entity* const weapon : game.AllWith<WeaponTagComponent>()) weapon->AddComponent<IsDeadTagComponent>();
    Click("Panel/Saw/Button");
    EXPECT_EQ(Energy().Value(), left);
    EXPECT_FALSE(game.Find("Panel/Saw/Button"));
}

TEST_F(WindowsTest, RewardedEnergyIsAskedForOneAdvertisementAtATime) {
    Start();
    game.Tap("EnergyReward");
    // The first request is still unanswered, so this tap must not send a second one.
    game.Tap("EnergyReward");
    ASSERT_EQ(heard->ads.size(), 1u);
    // An advertisement that was not watched gives no energy, but it frees the button for the next
    // request.
    heard->ads[0](false);
    game.Tap("EnergyReward");
    heard->ads.at(1)(true);
    EXPECT_EQ(heard->energyRewards, 1);

    game.Tap("EnergyReward");
    // The state change closes the window while its request is open. The late answer must neither
    // reach for the closed window nor pay, so the count stays at 1.
    game.GoTo(Identifiers::WaitForStartBattleState);
    heard->ads.at(2)(true);   // the window is gone
    EXPECT_EQ(heard->energyRewards, 1);
}

// The fortresses divide the bar into equal parts, here two halves. Within a part the bar moves
// along the stages without a fortress and stands still in a stage that ends at one, so the lengths
// 100, 50, 100 and 0 give moving stretches from 0 to 100 and from 150 to 250.
TEST_F(WindowsTest, TheStageBarMovesOnOpenRoadAndWaitsAtFortresses) {
    Start({}, Identifiers::WaitForStartBattleState);
    const EndBlockerContainer fortress{&Assets::Current().Load<ActorContainer>("TowerBlock")};
    const RewardContainer withIcon{&Assets::Current().Load<EntityContainer>("GrenadeAbility")};
    game.Single<CurrentLocationConfigProviderComponent>().LocationConfig.Stages = {
        {.Length = 100},
        {.Length = 50, .EndBlocker = fortress},
        {.Length = 100},
        {.Length = 0, .EndBlocker = fortress, .Reward = withIcon}};
    // The stages are replaced before the window opens, so that it builds its bar from them.
    game.World().Command(ShowUICommand{Identifiers::BattleWindow_UIIdentifier});
    game.RunFrames(2);
    // Of the two fortresses only the second has a reward, so only its icon is on the screen. There
    // is no third fortress.
    EXPECT_FALSE(game.Find("Stages/Fortress1"));
    EXPECT_EQ(Part<Image>("Stages/Fortress2").GetSprite()->Name(), "button-grenade");
    EXPECT_FALSE(game.Find("Stages/Fortress3"));

    // At 50 half of the first stretch is done, a quarter of the bar. At 125 the bar still waits at
    // 0.5, because the fortress stage runs from 100 to 150. At 200 half of the second stretch is
    // done: 0.5 + 0.25 = 0.75.
    for (const auto& [distance, progress] :
         {std::pair{50.f, 0.25f}, {100, 0.5f}, {125, 0.5f}, {200, 0.75f}, {250, 1}}) {
        game.Single<PlayerDistanceComponent>().SetValue(distance);
        game.RunFrames(1);
        // The fill is copied before the drawer is called with the expected progress, since that
        // call overwrites it. Comparing the two leaves the drawer's own mapping from progress to
        // fill out of the test.
        const float fill = Part<Image>("Stages/Fill").fillAmount;
        Part<StageProgressBarDrawer>("Stages/Fill").DrawProgress(progress);
        EXPECT_FLOAT_EQ(fill, Part<Image>("Stages/Fill").fillAmount) << "at " << distance;
        // The fill may differ a little from the progress, but it has to follow it. Without this
        // check a drawer that ignores its argument would pass.
        EXPECT_NEAR(fill, progress, 0.06f);
    }
}

TEST_F(WindowsTest, ALossPaysItsGoldOnceHoweverHastyThePresses) {
    LoseWith(40);
    EXPECT_EQ(TextOf("LoseWindow/Amount"), "40");
    // All three clicks fall into the same frame, while the window is still there. The first one
    // decides, so the second must not pay again and the third must not ask for an advertisement.
    for (const char* const button : {"LoseWindow/Next", "LoseWindow/Next", "LoseWindow/Double"}) Click(button);
    EXPECT_EQ(heard->saves, 2) << "as the window opens and closes";
    EXPECT_TRUE(heard->ads.empty());
    game.RunUntilState(Identifiers::WaitForStartBattleState);
    // 100 + 40, paid a single time.
    EXPECT_EQ(Gold(), 140);
    EXPECT_FALSE(game.Find("BattleWindow"));
}

TEST_F(WindowsTest, OnlyAWatchedAdvertisementDoublesTheGold) {
    LoseWith(40);
    game.Tap("LoseWindow/Double");
    // While the advertisement is open the player cannot go on, and a failed one brings the button
    // back.
    EXPECT_FALSE(game.Find("LoseWindow/Next"));
    heard->ads.at(0)(false);
    EXPECT_TRUE(game.Find("LoseWindow/Next"));
    EXPECT_EQ(Gold(), 140);

    game.Tap("LoseWindow/Double");
    heard->ads.at(1)(true);
    // The second call of the same callback must change nothing: the gold goes from 140 to 180 and
    // not to 220.
    heard->ads.at(1)(true);
    game.RunUntilState(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(Gold(), 180);
}

TEST_F(WindowsTest, AnInterstitialComesOnlyAfterLongPlay) {
    LoseWith(40);
    // Both the total play time and the time of this session are raised, and the other loss tests,
    // which leave them alone, see no interstitial.
    game.Single<PlayTimeInfoComponent>().SetPlayTime(601);
    game.Single<PlayTimeInfoComponent>().CurrentSessionTime = 301;
    game.Tap("LoseWindow/Next");
    game.Run(1);
    // The way out of the state waits for the answer. Any answer will do, as the false below shows,
    // because no reward hangs on it.
    EXPECT_EQ(game.State(), Identifiers::LoseState);
    heard->ads.at(0)(false);
    game.RunUntilState(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(Gold(), 140);
}

TEST_F(WindowsTest, ThePauseStopsTheBattleUntilItIsClosed) {
    Start();
    Pause();
    const float distance = game.Single<PlayerDistanceComponent>().Value();
    game.Run(1);
    // The values are compared exactly: a paused battle may not creep on even by a fraction.
    EXPECT_EQ(game.Single<PlayerDistanceComponent>().Value(), distance);
    game.Tap("PauseWindow/Close");
    game.Run(1);
    EXPECT_GT(game.Single<PlayerDistanceComponent>().Value(), distance);
    EXPECT_THAT(heard->events, ElementsAre("app_pause", "app_resume"));
    EXPECT_EQ(heard->saves, 1);
}

TEST_F(WindowsTest, QuittingInThePauseReportsNoResume) {
    Start();
    Pause();
    // As at a quit, but with the window ending first; the order of entity slots decides that in the game.
    Entity& quit = Entity::Get("OnQuit");
    quit.AddComponent<OnApplicationQuitTagComponent>();
    quit.Init();
    // The quit tag must be on its entity before the window is hidden, because a window that ends
    // without it would count as a resume.
    game.World().Command(HideUICommand{Identifiers::PauseWindow_UIIdentifier});
    game.RunFrames(2);
    ASSERT_FALSE(game.Find("PauseWindow"));
    EXPECT_THAT(heard->events, ElementsAre("app_pause"));
}

TEST_F(WindowsTest, LeavingLosesTheBattle) {
    Start();
    Pause();
    Click("PauseWindow/Leave");
    // The second click comes in the same frame and must not report another "leave". The result is
    // reported before the window closes, hence its place between the pause and the resume.
    Click("PauseWindow/Leave");
    game.RunFrames(3);
    EXPECT_EQ(game.State(), Identifiers::LoseState);
    EXPECT_THAT(heard->events, ElementsAre("app_pause", "leave", "app_resume"));
}

TEST_F(WindowsTest, LeavingABattleThatIsWonAlreadyKeepsTheWin) {
    Start();
    // The win is decided here, but the state has not changed yet, so the pause window can still be
    // opened and left. Leaving must then add no "leave" and must not turn the win into a loss.
    game.World().Command(LastFortressDeadCommand{});
    Pause();
    game.Tap("PauseWindow/Leave");
    game.RunUntilState(Identifiers::WinState);
    EXPECT_THAT(heard->events, ElementsAre("app_pause", "app_resume"));
}

TEST_F(WindowsTest, LeavingABattleThatIsLostAlreadyReportsOneResult) {
    Start();
    // The death reports its "lose" at once, before the pause. Leaving afterwards closes the window
    // without a second result.
    game.World().Command(PlayerDeadCommand{});
    Pause();
    game.Tap("PauseWindow/Leave");
    game.RunUntilState(Identifiers::LoseState, 3);
    EXPECT_THAT(heard->events, ElementsAre("lose", "app_pause", "app_resume"));
}

TEST_F(WindowsTest, TheSettingsSwitchTheSoundAndOpenPagesThatExist) {
    Start({}, Identifiers::WaitForStartBattleState);
    // The sound is switched on first, so that one tap surely means off, whatever the start
    // settings are.
    game.Single<SoundVolumeComponent>().IsSoundOn = true;
    game.World().Command(ShowUICommand{Identifiers::SettingsWindow_UIIdentifier});
    game.Run(0.3f);
    EXPECT_EQ(TextOf("SettingsWindow/Version"), "ver " + game.Engine().Version());
    game.Tap("SettingsWindow/Sound");
    EXPECT_THAT(heard->soundSwitches, ElementsAre(false));
    EXPECT_EQ(Part<Image>("Sound/Icon").GetSprite()->Name(), "ui-icon-sound-off");

    for (const auto& [button, page] :
         {std::pair{"Privacy", "/pages/privacy.html"}, {"Support", "/pages/support.html"}}) {
        game.Tap(button);
        EXPECT_THAT(game.Complaints(), HasSubstr(page));   // without a window, the engine only logs the address
        // The path in the logged address must also exist below the assets folder, so a renamed
        // page fails here.
        EXPECT_TRUE(std::filesystem::exists(std::string(SOURCE_FOLDER "/assets") + page));
    }
    game.Tap("SettingsWindow/Close");
    EXPECT_FALSE(game.Find("SettingsWindow"));
}

// The game is started directly and twice, once for each answer, so the advertisement systems are
// not paused here. Heights are stored by the flag: index 0 without the consent button, index 1
// with it.
TEST_F(WindowsTest, TheSettingsOfferTheConsentFormOnlyInItsRegionAndLeaveNoGapElsewhere) {
    float heights[2];
    for (const bool isAsked : {false, true}) {
        game.Start();
        // The region is set before the settings open, as the window decides then whether to offer
        // the button.
        if (isAsked) Services::Current().ads.settings.region = ConsentRegion::Gdpr;
        game.Tap("LobbyUI/Settings");
        game.Run(0.3f);
        EXPECT_EQ(game.Find("SettingsWindow/Consent") != nullptr, isAsked);
        heights[isAsked] = Part<Image>("SettingsWindow/Frame").Rect().Size().y;
        if (isAsked) game.Tap("SettingsWindow/Consent");
        game.Tap("SettingsWindow/Close");
        EXPECT_FALSE(game.Find("SettingsWindow"));
        EXPECT_EQ(game.Complaints(), "");
    }
    EXPECT_GT(heights[1], heights[0]);
}

TEST_F(WindowsTest, EachOfTwoEqualWindowsClosesByItsOwnButton) {
    Start({}, Identifiers::WaitForStartBattleState);
    auto& manager = *game.World().GetSingleSystem<Systems::UISystem>();
    // The result is taken without waiting, so the window must be complete when ShowUI returns.
    // AliveEntity can still be asked after the window is gone. Without isMultiple a second window
    // of the same kind would not be opened.
    const auto open = [&]() -> AliveEntity {
        return manager.ShowUI(Identifiers::SettingsWindow_UIIdentifier, {.isMultiple = true}).await_resume();
    };
    const AliveEntity below = open(), above = open();
    game.Run(0.3f);
    // Both buttons have the same path and place. The tap belongs to the upper window and must not
    // close the lower one by its shared identifier.
    game.Tap("SettingsWindow/Close");
    EXPECT_TRUE(below.IsAlive());
    EXPECT_FALSE(above.IsAlive());
    game.Tap("SettingsWindow/Close");
    EXPECT_FALSE(below.IsAlive());
}

TEST_F(WindowsTest, TheWinWindowClosesTheBattleWindowAndSaves) {
    Start();
    game.World().Command(ShowUICommand{Identifiers::WinWindow_UIIdentifier});
    game.Run(0.3f);
    game.Tap("WinWindow/Next");
    EXPECT_FALSE(game.Find("WinWindow") || game.Find("BattleWindow"));
    // The window is shown by a command while the battle still runs, so this one save comes from
    // the window and not from a change of state.
    EXPECT_EQ(heard->saves, 1);
}

}   // namespace
