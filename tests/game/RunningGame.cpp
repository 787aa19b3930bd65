/*
 * Runs the real game for a test, from a save file that it writes itself. Start turns a Progress
 * into that file, launches an engine on it and sends commands until the wanted state is reached;
 * taps and drags go in through Input instead. Waits go through RunUntil, which checks a condition
 * between single frames and throws when game time runs out. Running frames and touching need a
 * launched engine.
 */
#include "tests/game/RunningGame.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/service/Services.h"
#include "engine/ui/RectTransform.h"
#include "foundation/Files.h"
#include "foundation/SavedFields.h"
#include "framework/core/serialization/JSONResolvers.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <cmath>
#include <stdexcept>

using namespace Components;
using namespace Commands;

namespace {

constexpr int finger = 1;

std::string NameOf(std::int32_t state) {
    const auto found = IdentifierToStringMap::IntToString.find(state);
    return found == IdentifierToStringMap::IntToString.end() ? "no state" : std::string(found->second);
}

// Searches depth first and skips an inactive or dead object with all that is below it. For
// "LobbyUI/Start" the whole path is carried down until an object is named LobbyUI; below that one
// only "Start" is sought, at any depth. Null if nothing fits.
SceneObject* FindBelow(const std::vector<std::unique_ptr<SceneObject>>& objects, std::string_view path) {
    const std::size_t slash = path.find('/');
    for (const auto& object : objects) {
        if (!object->IsAlive() || !object->IsActiveItself()) continue;
        const bool isNamed = object->Name() == path.substr(0, slash);
        if (isNamed && slash == path.npos) return object.get();
        if (SceneObject* const found = FindBelow(object->Children(), isNamed ? path.substr(slash + 1) : path))
            return found;
    }
    return nullptr;
}

template <class T> void Add(JSONEntityContainer& save, const foundation::Json& record) {
    save.Components.push_back(JSONContainer{foundation::typeHash<T>, record.dump()}.Text());
}

std::string SaveOf(const Progress& progress) {
    TowerStateComponent tower;
    for (int place = 0; const Progress::Block& block : progress.blocks) {
        BlockData& data = tower.BlocksData[place++];
        // This replaces the whole BlockData, so the weapon has to be filled in after it. A block
        // without one keeps the WeaponData that it gets here.
        data = {foundation::HashOfName("TowerBlock"), block.level, block.sellCost};
        if (!block.weapon.empty())
            data.WeaponData = {foundation::HashOfName(block.weapon), block.weaponLevel, block.weaponStage};
    }
    JSONEntityContainer save;
    Add<TowerStateComponent>(save, foundation::WriteSavedFields(&tower, TowerStateComponent::Fields()));
    // These keys are written by hand and not taken from Fields(), so they have to be kept in step
    // with the components. Mind the case of "value" and "Value".
    Add<PlayerGoldComponent>(save, {{"value", progress.gold}});
    Add<PlayerProgressComponent>(save, {{"Value", progress.location}});
    Add<EnergyLevelComponent>(save, {{"Value", progress.energyLevel}});
    Add<TutorialInfoComponent>(save, {{"IsFirstBattlePassed", true}});
    // Step 0 and no step both store 0 here; ShowTutorial tells them apart.
    Add<PlayerTutorialProgressComponent>(save, {{"CurrentStep", progress.tutorialStep.value_or(0)},
                                                {"ShowTutorial", progress.tutorialStep.has_value()}});
    return save.Text();
}

}   // namespace

void RunningGame::Launch() {
    Quit();
    engine.emplace(
        engine::Engine::Settings{.assets = settings.assets.empty() ? SOURCE_FOLDER "/assets" : settings.assets,
                                 .persistentFolder = folder.path,
                                 .hasWindow = settings.hasWindow,
                                 .size = settings.size,
                                 .safeInset = settings.safeInset,
                                 .frameTime = settings.frameTime,
                                 .seed = settings.seed});
    engine::Services::Current().ads.settings.rewardedSeconds = 0;   // a test that watches one sets its length
    engine->ShowScene(0);
    // State() is 0 as long as the world has no GameStateComponent, so this runs the frames until
    // the first state.
    RunUntil([&] { return State() != 0; });
}

// Quits first, so that no running game can save over the new file.
void RunningGame::Write(const Progress& progress) {
    Quit();
    foundation::WriteFile(folder.path / "clzttp.json", SaveOf(progress));
}

void RunningGame::Start(const Progress& progress, std::int32_t state) {
    Write(progress);
    Launch();
    GoTo(state);
}

// Each round ends the current state and waits for the next entry; after 20 rounds the state counts
// as unreachable. Does nothing if the state is already the current one.
void RunningGame::GoTo(std::int32_t state) {
    // Picks how a battle on the way ends: for GlobalMapState with LastFortressDeadCommand, for
    // LoseState with PlayerDeadCommand.
    const bool isAfterAWin =
        state == Identifiers::WinState || state == Identifiers::MiniComicsState || state == Identifiers::GlobalMapState;
    for (int steps = 0; State() != state; ++steps) {
        if (steps == 20) throw std::runtime_error("the game's cycle does not lead to " + NameOf(state));
        // Read before the command is sent, as the wait below compares with it.
        const int entry = Single<GameStateComponent>().Entry();
        if (State() != Identifiers::BattleState)
            Push();
        else if (isAfterAWin)
            World().Command(LastFortressDeadCommand{});
        else
            World().Command(PlayerDeadCommand{});
        RunUntil([&] { return Single<GameStateComponent>().Entry() != entry; });
    }
}

// Sends what the window of the current state would send, if the state waits for one.
void RunningGame::Push() {
    // A state without a case sends nothing; GoTo then just runs frames until the game leaves it by
    // itself or the wait times out.
    switch (State()) {
        case Identifiers::IntroComicsState:
            return World().Command(IntroPassedCommand{});
        case Identifiers::WaitForStartBattleState:
            return World().Command(StartGameCommand{});
        case Identifiers::LoseState:
            return World().Command(EndGameStateCommand{Identifiers::LoseState});
        case Identifiers::MiniComicsState:
            return World().Command(MiniComicsPassedCommand{});
        case Identifiers::GlobalMapState:
            return World().Command(GlobalMapAnimationCompleteCommand{});
    }
}

// Rounds to the nearest frame: at 60 frames a second 0.01 s is one frame and 0.008 s none.
void RunningGame::Run(float seconds) { RunFrames(static_cast<int>(std::lround(seconds / settings.frameTime))); }

// The condition is checked before the first frame, so one that already holds costs no time. The
// limit is in game time: 30 s at 60 frames a second are about 1800 frames.
void RunningGame::RunUntil(const std::function<bool()>& condition, float atMostSeconds) {
    for (int frame = 0; !condition(); ++frame) {
        if (static_cast<float>(frame) * settings.frameTime > atMostSeconds)
            throw std::runtime_error("waited in vain, in " + NameOf(State()) + "\n" + Complaints());
        RunFrames(1);
    }
}

void RunningGame::RunUntilState(std::int32_t state, float atMostSeconds) {
    RunUntil([&] { return State() == state; }, atMostSeconds);
}

// Press and release get a frame each, so the game sees them one after the other.
void RunningGame::Tap(glm::vec2 pixel) {
    Input::Current().Down(finger, pixel);
    RunFrames(1);
    Input::Current().Up(finger, pixel);
    RunFrames(1);
}

// Takes 14 frames: two after the press, ten moves and two after the release. From x = 0 to x = 100
// the moves go to 10, 20 and so on up to 100, where the finger is lifted.
void RunningGame::Drag(glm::vec2 from, glm::vec2 to) {
    constexpr int steps = 10;
    Input::Current().Down(finger, from);
    RunFrames(2);
    for (int step = 1; step <= steps; ++step) {
        Input::Current().Move(finger, glm::mix(from, to, static_cast<float>(step) / steps));
        RunFrames(1);
    }
    Input::Current().Up(finger, to);
    RunFrames(2);
}

SceneObject* RunningGame::Find(std::string_view path) const { return FindBelow(Scene::Current().Objects(), path); }

glm::vec2 RunningGame::PixelOf(std::string_view path) const {
    const SceneObject* const object = Find(path);
    const RectTransform* const rect = object ? RectTransform::Of(*object) : nullptr;
    if (!rect) throw std::runtime_error(std::string(path) + " is not on the screen, in " + NameOf(State()));
    const auto corners = rect->WorldCorners();
    // Corners 0 and 2 lie opposite each other, so their mean is the centre.
    return (corners[0] + corners[2]) / 2.0f;
}

glm::vec2 RunningGame::PixelOf(glm::vec3 worldPoint) const {
    return Single<MainCameraComponent>().Camera->WorldToScreen(worldPoint);
}

// The position is the block's foot, so half its height leads to the middle.
glm::vec2 RunningGame::PixelOfBlock(const Entity& block) const {
    return PixelOf(GetPosition(block) + glm::vec3(0, HeightOf(block) / 2, 0));
}

// Gives 0 without a living EntityManager, so it can be asked before Launch and after Quit.
std::int32_t RunningGame::State() const {
    const auto* const state = EntityManager::IsAlive() ? World().GetSingleComponent<GameStateComponent>() : nullptr;
    return state ? state->CurrentState : 0;
}

std::string RunningGame::StateName() const { return NameOf(State()); }

Entity& RunningGame::Tower() const { return *World().GetEntityBySingleComponent<TowerTagComponent>(); }

Entity& RunningGame::Block(std::size_t place) const {
    return *Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.at(place).Get();
}

std::string RunningGame::Complaints() const {
    std::string lines;
    for (const auto& entry : log.entries)
        if (entry.level != foundation::Log::Level::Info) lines += entry.object + ": " + entry.text + "\n";
    return lines;
}
